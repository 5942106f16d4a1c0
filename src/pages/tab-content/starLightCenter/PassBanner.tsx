/*
 * Draws one banner for a pass: on the left the coming prizes with a progress bar, or a single
 * message, and on the right a picture above a button. It holds no state and loads nothing. The
 * caller decides by giving or omitting next which left side appears, and the colour picks the
 * matching set of background, bar and button.
 */
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { RewardDot } from '@/components/rewards/RewardDot'
import { PrizeBox } from '@/components/vip-help/PrizeBox'
import type { PrizeItem } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

/**
 * The keys of this object are the permitted values of the color prop, so a look added here can be
 * used by callers at once.
 */
const looks = {
  purple: { ground: gradient('110deg, #6A4BEA, #B08CFF'), fill: '#FF7EB3', button: fills.pink },
  blue: { ground: gradient('110deg, #0A72E0, #4CC3FF'), fill: '#2FC95F', button: fills.green },
}

type Props = {
  color: keyof typeof looks
  /**
   * An image bundled with the app, which React Native represents by a number.
   */
  picture: number
  /** The prizes that come next, and the way to them. */
  next?: { prizes: PrizeItem[]; done: number; goal: number; hint: string }
  /** Shown where nothing comes next. */
  message: string
  /**
   * Serves as the visible text and as the label of the whole pressable area, which includes the
   * picture.
   */
  button: string
  hasDot: boolean
  onPress: () => void
}

export function PassBanner({ color, picture, next, message, button, hasDot, onPress }: Props) {
  const look = looks[color]
  // The bar's width is the fraction of done in goal, cut at 1: a fraction of 1.5 still fills just
  // 100%, while the text beside it shows the numbers as given. Prize keys join id and index
  // because one step may hold the same id twice, and the id alone would then clash.
  return (
    <View style={[s.banner, look.ground]}>
      {next ? (
        <View style={s.progress}>
          <View style={s.prizes}>
            {next.prizes.map(({ id, count, item_name, icon }, index) => (
              <PrizeBox
                key={`${id} ${index}`}
                isReal
                cnt={count}
                name={item_name}
                icon={icon}
                style={s.tile}
                imgStyle={s.tilePicture}
              />
            ))}
          </View>
          <View style={s.track}>
            <View
              style={[
                s.fill,
                { width: `${Math.min(1, fractionOf(next.done, next.goal)) * 100}%`, backgroundColor: look.fill },
              ]}
            />
            <Text style={s.count}>
              {next.done}/{next.goal}
            </Text>
          </View>
          <Text style={s.hint}>{next.hint}</Text>
        </View>
      ) : (
        <Text style={s.message}>{message}</Text>
      )}
      <Pressable role="button" aria-label={button} onPress={onPress} style={s.entry}>
        <Image source={picture} style={s.picture} />
        <View style={[s.button, look.button]}>
          <Text style={s.buttonText}>{button}</Text>
          {hasDot && <RewardDot />}
        </View>
      </Pressable>
    </View>
  )
}

/**
 * The two hd values for flexGrow and flexBasis match the direction of the parent in PassBanners:
 * in a column a banner keeps its natural height, in a row the banners start from 0 and share the
 * width equally. The fill is positioned absolutely so that it lies behind the count instead of
 * pushing it aside, and the count's line height equals the track's height of 28, which centres it
 * vertically.
 */
const s = sheet({
  banner: {
    flexGrow: hd(0, 1),
    flexBasis: hd('auto', 0),
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 252,
    paddingLeft: hd(28, 24),
    paddingRight: 20,
    borderRadius: 36,
  },
  progress: { zIndex: 1, flex: 1, gap: 14, paddingVertical: 16 },
  prizes: { zIndex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 14 },
  tile: { width: 96, height: 96, borderRadius: 24 },
  tilePicture: { width: 68, height: 68 },
  track: { overflow: 'hidden', width: 320, height: 28, borderRadius: 14, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  fill: { position: 'absolute', height: '100%', borderRadius: 14 },
  count: { fontSize: 24, lineHeight: 28, fontWeight: 'bold', color: colors.white, textAlign: 'center' },
  hint: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  message: { flex: 1, fontSize: 34, fontWeight: 'bold', color: colors.white },
  entry: { alignItems: 'center' },
  picture: { width: 140, height: 140, marginBottom: -10 },
  button: { alignItems: 'center', justifyContent: 'center', width: 240, height: 88, borderRadius: 44 },
  buttonText: { fontSize: 32, fontWeight: 'bold', color: colors.white },
})
