/*
 * Gathers the small parts on one page: tags, an avatar, text inputs, shadows and a vector
 * animation described in code. The star is a Lottie document of 50 frames at 25 a second, and its
 * three players share it while differing in how they start. The phone input and the third star's
 * handle are the only things that change here; all else is fixed sample data.
 */
import { useRef, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { AnimationView } from '@/components/ui/AnimationView'
import { Avatar } from '@/components/ui/Avatar'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { TextTag } from '@/components/ui/controls/TextTag'
import { commonStyles } from '@/components/ui/layout/commonStyles'
import { ShadowBox } from '@/components/ui/layout/ShadowBox'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { AnimationDocument, AnimationHandle } from '@/platform/animationPlayer'

/**
 * Wraps a constant as a Lottie property: `a: 0` marks it as not animated and `k` holds the value.
 * The star's scale and rotation are written out with `a: 1` instead, since their `k` is a list of
 * keyframes. Those end at frame 49, the last one shown before the out point of 50.
 */
const still = (k: unknown) => ({ a: 0, k })

/** A star that turns once in two seconds while it grows. */
const turningStar: AnimationDocument = {
  v: '5.6.3',
  fr: 25,
  ip: 0,
  op: 50,
  w: 300,
  h: 200,
  assets: [],
  layers: [
    {
      ty: 4,
      ind: 1,
      ip: 0,
      op: 50,
      st: 0,
      ks: {
        o: still(100),
        p: still([150, 100, 0]),
        a: still([0, 0, 0]),
        s: {
          a: 1,
          k: [
            { t: 0, s: [40, 40, 100], o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } },
            { t: 49, s: [100, 100, 100] },
          ],
        },
        r: {
          a: 1,
          k: [
            { t: 0, s: [0], o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } },
            { t: 49, s: [360] },
          ],
        },
      },
      shapes: [
        {
          ty: 'gr',
          it: [
            {
              ty: 'sr',
              sy: 1,
              pt: still(5),
              p: still([0, 0]),
              r: still(0),
              ir: still(42),
              or: still(84),
              is: still(0),
              os: still(0),
            },
            { ty: 'fl', c: still([1, 0.77, 0, 1]), o: still(100) },
            { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
          ],
        },
      ],
    },
  ],
}

export function Small() {
  // The sample has 11 digits, the same as the input's `maxLength`, so it must be shortened before
  // another digit fits.
  const [phone, setPhone] = useState('13800000000')
  // The handle of the third star, which waits for a press. `play(0, 25)` covers the first half of
  // its frames, one second long, and ends at about half a turn. Until the handle is set, `?.`
  // makes a press do nothing.
  const player = useRef<AnimationHandle>(null)
  const width = { width: scaleSize(200) }
  // Edge cases stand beside the usual ones: a tag with empty text, an input whose value stays
  // empty, and a box without a radius. Of the stars, the first relies on the player's defaults and
  // the second stands at `progress` 1, where the scale has reached 100.
  return (
    <View style={s.list}>
      <View style={[commonStyles.row, s.row]}>
        <TextTag text="必修" color={colors.primary} />
        <TextTag
          text="限时"
          color={colors.white}
          borderColor="transparent"
          backgroundColor={colors.attention}
          testStyle={commonStyles.bold}
        />
        <TextTag text="" color={colors.primary} />
        <TextTag text="三年级" color="#F88369" borderColor="#FAC662" backgroundColor="#FFF7E5" />
        <Avatar size={64} />
      </View>
      <ClearableTextInput
        value={phone}
        onChangeText={setPhone}
        placeholder="请输入手机号"
        keyboardType="numeric"
        maxLength={11}
      />
      <ClearableTextInput value="" onChangeText={() => {}} placeholder="请输入昵称" rightIconShow={false} />
      <View style={[commonStyles.row, s.row]}>
        <ShadowBox {...shadow} radius={scaleSize(24)}>
          <View style={[s.card, s.round]}>
            <Text style={[commonStyles.fs14, commonStyles.bold]}>圆角</Text>
          </View>
        </ShadowBox>
        <ShadowBox {...shadow}>
          <View style={s.card}>
            <Text style={[commonStyles.fs14, commonStyles.c999]}>直角</Text>
          </View>
        </ShadowBox>
        <ShadowBox {...shadow} radius={scaleSize(24)} shadowStyle={s.half}>
          <View style={[s.card, s.round]}>
            <Text style={commonStyles.fs14}>下半边</Text>
          </View>
        </ShadowBox>
      </View>
      <View style={[commonStyles.row, s.row]}>
        <AnimationView source={turningStar} contentStyle={width} />
        <AnimationView source={turningStar} contentStyle={width} autoPlay={false} progress={1} />
        <Pressable role="button" aria-label="播放" onPress={() => player.current?.play(0, 25)}>
          <AnimationView source={turningStar} contentStyle={width} autoPlay={false} loop={false} aref={player} />
        </Pressable>
      </View>
    </View>
  )
}

/**
 * Common to the three boxes. The radius is passed separately because the square card has none.
 * Declaring this below the component works, as it is read only when the component renders.
 */
const shadow = {
  shadowColor: colors.primary,
  shadowOpacity: 0.3,
  shadowOffset: { width: 0, height: 4 },
  shadowRadius: 10,
}

/**
 * `half` is a percentage, so the shadow it is given to follows the height of its parent instead of
 * repeating the card's 120. `round` goes with the boxes that have a radius, so that card and
 * shadow are both rounded.
 */
const s = sheet({
  list: { gap: 32, paddingHorizontal: 32 },
  row: { gap: 24, alignItems: 'center' },
  card: { width: 190, height: 120, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  round: { borderRadius: 24 },
  half: { height: '50%' },
})
