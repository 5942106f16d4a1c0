import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { useIsFocused } from '@react-navigation/native'
import { Image } from 'expo-image'
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark'
import { Fragment, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LevelMedal } from '@/components/level-medal'
import type { MedalSummary } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { INK } from '../palette'
import { RewardRuleMask } from './RewardRuleMask'
import { shownMedals } from './rules'

type Props = {
  title: string
  medals: MedalSummary['medals']
  /** In stars. */
  worth: number
  claim: () => void
}

export function MedalCard({ title, medals, worth, claim }: Props) {
  const [areRulesShown, setAreRulesShown] = useState(false)
  const isFocused = useIsFocused()
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${title} 奖励规则`}
        onPress={() => setAreRulesShown(true)}
        style={s.titleRow}
      >
        <Text style={s.title}>{title}</Text>
        <CircleQuestionMark size={scaleSize(32)} color={colors.textSecondary} />
      </Pressable>
      <View style={s.body}>
        <View style={s.sum}>
          {shownMedals(medals).map(({ level, num, color }, index) => (
            <Fragment key={index}>
              {index > 0 && <Text style={s.sign}>+</Text>}
              <View style={s.term}>
                <LevelMedal level={level} size={64} />
                <Text style={[s.count, { color }]}>x{num}</Text>
              </View>
            </Fragment>
          ))}
          <Text style={s.sign}>=</Text>
          <View style={s.term}>
            <Image source={star} style={s.star} />
            <Text style={[s.count, s.worth]}>x{worth}</Text>
          </View>
        </View>
        <Pressable role="button" onPress={() => claim()} style={[s.claim, worth !== 0 && s.claimable]}>
          <Text style={[s.claimText, worth !== 0 && s.claimableText]}>领取</Text>
        </Pressable>
      </View>
      <RewardRuleMask isShow={areRulesShown && isFocused} hideModal={() => setAreRulesShown(false)} />
    </>
  )
}

const s = sheet({
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 28, fontWeight: 'bold', color: INK },
  body: hd({ flexDirection: 'row', alignItems: 'center', gap: 24 }, { flex: 1, gap: 24 }),
  sum: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  term: { alignItems: 'center', gap: 4 },
  sign: { marginBottom: 36, fontSize: 28, color: colors.textSecondary },
  star: { width: 64, height: 64 },
  count: { fontSize: 26, fontWeight: 'bold' },
  worth: { color: '#E08600' },
  claim: {
    alignItems: 'center',
    justifyContent: 'center',
    height: hd(76, 100),
    paddingHorizontal: 36,
    borderRadius: 50,
    backgroundColor: '#e6e6e6',
  },
  claimable: { backgroundColor: '#ff764a' },
  claimText: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  claimableText: { color: colors.white },
})
