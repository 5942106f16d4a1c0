/*
 * Shows the fixed rules for star points as four chained boxes in a scrolling page, closed by a
 * button that leads to the index route. The longer texts live in constants above the page, and the
 * page maps them to numbered lines or centred headings. Nothing is loaded; the theme supplies just
 * the two background colours.
 */
import dizzy from '@lobehub/fluent-emoji-3d/assets/1f4ab.webp'
import glowingStar from '@lobehub/fluent-emoji-3d/assets/1f31f.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Fragment } from 'react'
import { ScrollView, Text } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { CentredHeading, NumberedLine, Paragraph, RuleBox } from './RuleBox'

/**
 * The keys are the headings, and their order gives the numbers: the first entry gets 1, the second
 * 2. JavaScript keeps string keys in the order written, except that integer-like keys such as '7'
 * would move to the front.
 */
const waysToEarn = {
  练习: '在课后巩固、思维拓展、单元模拟测试和学习计划中练习知识点，都能获得星光值。每次最多可得：课后检测110、思维拓展110、单元测试120、期中测试120、期末测试130。每天通过练习最多获得1500星光值。',
  任务: '在星光中心点击“赚星光”即可看到任务中心。那里每天都有任务，完成就能获得星光值。',
}

/**
 * Each key serves as heading and as React key, so a repeated question would overwrite the earlier
 * answer. Here the entries are not numbered.
 */
const otherMatters = {
  星光值的有效期: '星光值的有效期为2年。如有变更，我们会提前通知。',
  '奖品兑换后可以退货吗?': '兑换成功后不能退换。如有质量问题或发错奖品，请在七天内联系客服。',
  '作弊惩罚机制?': '使用外挂刷取星光值的账号，将被清空全部星光值并永久封禁。',
  '如何查询星光值明细??': '在任务中心的“星光明细”中可以查看星光值的获取和使用记录，仅显示最近3个月。',
}

/**
 * The sentences double as React keys and must therefore differ from each other. Their numbers come
 * from their position.
 */
const clockInRules = [
  '每位用户每天可签到一次，七天为一个周期，结束后重新开始。',
  '漏签需在第二天补卡，否则周期中断并重新开始。每次补卡消耗50星光值。',
  '周期最后一天签到前，如果前一天漏签，需要先完成补卡。',
]

/**
 * The values of following are counted by hand, 3, 2, 1 and 0 down the page. When a box is added or
 * removed, those of the boxes before it must change too, or the links and the stacking no longer
 * fit.
 */
export default function StarRulePage() {
  const theme = themeList[useAppSelector(selectThemeType)]
  return (
    <Screen
      header={{ title: '星光值奖励规则', isCenter: true }}
      backdrop={<Backdrop background={theme.valueStarRuleBg1} />}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ backgroundColor: theme.valueStarRuleBg2 }}
        contentContainerStyle={s.content}
      >
        <RuleBox title="星光值简介" decoration={glowingStar} following={3}>
          <CentredHeading text="什么是星光值？" />
          <Paragraph>
            星光值是Tavrin的学员们完成知识点练习与任务获取的虚拟积分奖励。象征符号：
            <Text style={s.star}>★</Text>。
          </Paragraph>
          <CentredHeading text="星光值有什么作用？" />
          <Paragraph>星光值可在应用内兑换各式各样的礼品。</Paragraph>
        </RuleBox>
        <RuleBox title="如何获取星光值" decoration={dizzy} following={2}>
          {Object.entries(waysToEarn).map(([heading, text], index) => (
            <NumberedLine key={heading} number={index + 1}>
              <Paragraph isBold>{heading}</Paragraph>
              <Paragraph>{text}</Paragraph>
            </NumberedLine>
          ))}
        </RuleBox>
        <RuleBox title="其他事项说明" decoration={sparkles} following={1}>
          {Object.entries(otherMatters).map(([heading, text]) => (
            <Fragment key={heading}>
              <CentredHeading text={heading} />
              <Paragraph>{text}</Paragraph>
            </Fragment>
          ))}
        </RuleBox>
        <RuleBox title="签到规则" decoration={sparkles} following={0}>
          {clockInRules.map((text, index) => (
            <NumberedLine key={text} number={index + 1}>
              <Paragraph>{text}</Paragraph>
            </NumberedLine>
          ))}
        </RuleBox>
        <PillButton text="去赚星光" onPress={() => navigate('index', {})} style={[s.button, fills.orange]} />
      </ScrollView>
    </Screen>
  )
}

/**
 * The top padding of 16 adds to the first box's own margin, which leaves room for its raised title
 * plate.
 */
const s = sheet({
  star: { fontSize: 36, color: colors.reward },
  content: { paddingHorizontal: SIDE_SPACE, paddingTop: 16, paddingBottom: 80 },
  button: { alignSelf: 'center', width: hd(686, 792), marginTop: 48 },
})
