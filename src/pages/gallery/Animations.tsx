/*
 * Plays one of the app's animations when its button is pressed. A press adds a name to a list, the
 * last name looks up an entry in the table, and the stage draws that entry at its own width and
 * background. The score entries pair a name with an animation by position, so '0 分' takes index 0
 * and '100 分' takes index 5; the order of those names matters.
 */
import { type ComponentProps, useState } from 'react'
import { View } from 'react-native'
import * as animations from '@/animations'
import { AnimationView } from '@/components/ui/AnimationView'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Buttons } from './Buttons'

/**
 * Leaves out `contentStyle` because the stage makes it from `width`.
 */
type Show = { width: number; ground?: string } & Omit<ComponentProps<typeof AnimationView>, 'contentStyle'>

/**
 * Spread into the entries that should play a single time; those without it leave `loop` to the
 * player.
 */
const once = { loop: false }
const rankUp = { width: 340, ground: colors.text, ...once }
const medal = { width: 320, ground: colors.mist, ...once }
const score = { width: 900, ground: '#3E7BFF', ...once }

/** Each animation with the size and background that its real screen uses. */
const shows: Record<string, Show> = {
  选题: { source: animations.selectingQuestionsAnimation, width: 800 },
  兑换成功: { source: animations.goodsLightAnimation, width: 770, ground: colors.text, ...once },
  优秀学民: { source: animations.rankUpAnimation1, ...rankUp },
  超强学霸: { source: animations.rankUpAnimation2, ...rankUp },
  智慧学神: { source: animations.rankUpAnimation3, ...rankUp },
  最强王者: { source: animations.rankUpAnimation4, ...rankUp },
  满分: { source: animations.fullScoreAnimation, width: 600, ground: colors.text, imageAssetsFolder: 'lottie' },
  'B 奖章': { source: animations.medalAnimationB, ...medal },
  'A- 奖章': { source: animations.medalAnimationAMinus, ...medal },
  'A 奖章': { source: animations.medalAnimationA, ...medal },
  'A+ 奖章': { source: animations.medalAnimationAPlus, ...medal },
  'S 奖章': { source: animations.medalAnimationS, ...medal },
  'A 背景': { source: animations.levelBgAnimationA, width: 750, ground: '#F0FFF3' },
  'B+ 背景': { source: animations.levelBgAnimationBPlus, width: 750, ground: '#DBF0FE' },
  'C 背景': { source: animations.levelBgAnimationC, width: 750, ground: '#FFEAEA' },
  'D 背景': { source: animations.levelBgAnimationD, width: 750, ground: '#EBEAFE' },
  ...Object.fromEntries(
    ['0 分', '30 分', '60 分', '80 分', '99 分', '100 分'].map((name, band) => [
      name,
      { source: animations.scoreAnimations[band] as Show['source'], ...score },
    ]),
  ),
}

/**
 * Keeps `width` and `ground` for itself and hands the remaining props to the player.
 */
const Stage = ({ width, ground, ...player }: Show) => (
  <View style={[s.stage, { backgroundColor: ground }]}>
    <AnimationView {...player} contentStyle={{ width: scaleSize(width) }} />
  </View>
)

export function Animations() {
  // Holds every press, not just the latest, so that its length gives a new `key` each time.
  // Pressing the same name twice therefore mounts a new player, which starts over.
  const [taps, setTaps] = useState<string[]>([])
  // Before the first press the lookup uses '', which is no key of the table, so nothing is drawn.
  const last = shows[taps.at(-1) ?? '']
  return (
    <View>
      <Buttons names={Object.keys(shows)} onPress={(name) => setTaps([...taps, name])} />
      {last && <Stage key={taps.length} {...last} />}
    </View>
  )
}

const s = sheet({
  stage: { marginTop: 24, alignItems: 'center', overflow: 'hidden' },
})
