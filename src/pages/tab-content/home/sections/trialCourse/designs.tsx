import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import check from '@lobehub/fluent-emoji-3d/assets/2705.webp'
import { Image } from 'expo-image'
import { Fragment } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { TextTag } from '@/components/ui/controls/TextTag'
import { ServerImage } from '@/components/ui/ServerImage'
import type { TrialCourseEntry } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { QuestionTicker } from './QuestionTicker'
import { priceOf } from './rules'
import { TrialCountdown } from './TrialCountdown'

export type DesignProps = { course: TrialCourseEntry; isActive: boolean }

/** Designs 1 to 3. They differ in the offer line and in what follows the course. */
export function StandardDesign({ course, isActive }: DesignProps) {
  const { card_type: design, desc_list, img_list } = course
  return (
    <>
      <View style={[s.course, s.first, gradient('#FFEBD2, #FFFFFF')]}>
        <CourseIcon source={course.pic_url} />
        <View style={s.about}>
          <View style={s.line}>
            <TextTag
              text={course.label}
              color={colors.white}
              borderColor="#FF8A3D"
              backgroundColor="#FF8A3D"
              style={s.tag}
            />
            <Text numberOfLines={1} style={s.name}>
              {course.course_name}
            </Text>
          </View>
          {design === 3 ? (
            <Text style={s.note}>
              还剩<Text style={s.quota}>{course.quota_num}</Text>个名额
            </Text>
          ) : (
            <TrialCountdown isActive={isActive} hasUnits={design === 1} />
          )}
          <Text numberOfLines={2} style={[s.note, s.besideButton]}>
            {course.key_msg}
          </Text>
        </View>
      </View>
      {design === 1 ? (
        <QuestionTicker questions={course.faq_list} isActive={isActive} />
      ) : (
        <View style={[s.foot, s.rule]}>
          {desc_list.map((desc, at) => (
            <View key={at} style={[s.line, s.shrink]}>
              <ServerImage source={img_list[at] || check} style={s.smallIcon} />
              <Text numberOfLines={1} style={[s.note, s.shrink]}>
                {desc}
              </Text>
            </View>
          ))}
        </View>
      )}
    </>
  )
}

/** Design 4: the gifts, added up to the price. */
export function PriceDesign({ course, isActive }: DesignProps) {
  const pictures = course.img_list.length > 0 ? course.img_list : ['', '', '']
  const { amount, unit } = priceOf(course.key_msg)
  return (
    <>
      <Head isActive={isActive} />
      <View style={[s.sum, s.rule]}>
        {pictures.map((picture, at) => (
          <Fragment key={at}>
            <View style={s.slot}>
              <ServerImage source={picture || gift} contentFit="contain" style={s.slotPicture} />
              <Text numberOfLines={1} style={s.note}>
                {course.desc_list[at]}
              </Text>
            </View>
            <Text style={s.sign}>{at === pictures.length - 1 ? '=' : '+'}</Text>
          </Fragment>
        ))}
        <Text numberOfLines={1} style={s.price}>
          {amount}
          <Text style={s.unit}>{unit}</Text>
        </Text>
      </View>
    </>
  )
}

/** Design 5: the course with its tags, and its gifts in one line. */
export const GiftDesign = ({ course, isActive }: DesignProps) => (
  <>
    <Head isActive={isActive} isSpread />
    <View style={s.course}>
      <CourseIcon source={course.pic_url} />
      <View style={s.about}>
        <Text numberOfLines={1} style={s.name}>
          {course.course_name}
        </Text>
        <View style={s.line}>
          {course.label_list.map((label, at) => (
            <TextTag key={at} text={label} color={at === 1 ? '#FFB914' : '#7070FF'} style={s.tag} />
          ))}
        </View>
        <Text numberOfLines={2} style={[s.note, s.besideButton]}>
          {course.key_msg}
        </Text>
      </View>
    </View>
    <View style={[s.foot, s.rule]}>
      <Text numberOfLines={1} style={s.note}>
        {course.desc_list.join(' ')}
      </Text>
    </View>
  </>
)

const Head = ({ isActive, isSpread }: { isActive: boolean; isSpread?: boolean }) => (
  <View style={[s.head, isSpread && s.spread, gradient('#FFE6E0, #FFFFFF')]}>
    <Text style={s.ending}>即将结束！</Text>
    <TrialCountdown isActive={isActive} />
  </View>
)

const CourseIcon = ({ source }: { source: string }) => (
  <View style={[s.icon, gradient('#FFE9A8, #FFC94D')]}>
    <Image source={bulb} style={s.slotPicture} />
    {!!source && <ServerImage source={source} style={StyleSheet.absoluteFill} />}
  </View>
)

const s = sheet({
  course: { flexDirection: 'row', gap: 20, paddingHorizontal: 24, paddingBottom: 20 },
  first: { paddingTop: 24 },
  icon: {
    width: hd(160, 284),
    height: 164,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    overflow: 'hidden',
  },
  about: { flex: 1, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tag: { paddingVertical: 2 },
  name: { flexShrink: 1, fontSize: 30, lineHeight: 42, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 24, lineHeight: 34, color: colors.textSecondary },
  besideButton: { marginRight: 178 },
  quota: { fontSize: 30, fontWeight: 'bold', color: colors.attention },
  rule: { marginHorizontal: 24, borderTopWidth: 1, borderColor: '#EEEEEE' },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, height: 76 },
  shrink: { flexShrink: 1 },
  smallIcon: { width: 28, height: 28 },
  head: { flexDirection: 'row', alignItems: 'center', height: 80, paddingHorizontal: 24 },
  spread: { justifyContent: 'space-between' },
  ending: { fontSize: 32, fontWeight: 'bold', color: colors.attention },
  sum: { flexDirection: 'row', height: 184, paddingTop: 20, paddingRight: hd(0, 170) },
  slot: { flex: 1, alignItems: 'center', gap: 6 },
  slotPicture: { width: 100, height: 100 },
  sign: { fontSize: 36, lineHeight: 100, fontWeight: 'bold', color: '#FF9A7A' },
  price: { minWidth: 132, fontSize: 52, lineHeight: 92, fontWeight: 'bold', textAlign: 'center', color: '#FE5151' },
  unit: { fontSize: 24 },
})
