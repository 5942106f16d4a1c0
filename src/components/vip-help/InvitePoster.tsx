/*
 * Lays out the invitation as one view of fixed size: a header with prizes and a plea, the invite
 * code, the steps to follow, and a QR code. The caller's `ref` sits on the outermost view, so a
 * capture through it takes in the whole poster and nothing around it. `isSpecial` chooses between
 * a remote picture of one good and a set of bundled pictures. The component holds no state and
 * leaves it to the caller to remember that the remote picture has loaded.
 */
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import teddy from '@lobehub/fluent-emoji-3d/assets/1f9f8.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import type { Ref } from 'react'
import { Text, View } from 'react-native'
import { ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { Mascot } from '@/components/ui/Mascot'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  /**
   * The view it points to sets `collapsable={false}`. Android may otherwise drop a view that only
   * serves layout from the native tree, and a capture needs the native view.
   */
  ref: Ref<View>
  name: string
  inviteCode: string
  isSpecial: boolean
  /**
   * Drawn twice, at 140 and at 240; read only when `isSpecial` is set.
   */
  specialImg?: string
  /**
   * Handed to both sizes of the special picture, so the handler must bear being called more than
   * once. The general prizes and the QR code don't get it.
   */
  onSpecialLoad: () => void
}

/**
 * The position gives the number shown, 1 to 3. The text doubles as the React key, so no two steps
 * may be worded alike.
 */
const steps = ['扫码下载\nTavrin', '打开\n助力通行证', '输入\n邀请码']

/** The part of the invitation that is captured and shared. */
export const InvitePoster = ({ ref, name, inviteCode, isSpecial, specialImg, onSpecialLoad }: Props) => (
  <View ref={ref} collapsable={false} style={s.poster}>
    <View style={[s.header, gradient('#FFB914, #F25C05')]}>
      <View style={s.prizes}>
        {isSpecial ? (
          <>
            <PrizePicture url={specialImg} size={140} onLoad={onSpecialLoad} style={s.turned} />
            <View style={s.halo}>
              <PrizePicture url={specialImg} size={240} onLoad={onSpecialLoad} style={s.turned} />
            </View>
            <Mascot mood="cheering" size={140} />
          </>
        ) : (
          <>
            <Image source={teddy} style={s.small} />
            <View style={s.halo}>
              <Image source={gift} style={s.large} />
            </View>
            <Image source={books} style={s.small} />
          </>
        )}
      </View>
      <Text numberOfLines={2} style={s.plea}>
        就差一步啦! 快来助力“{name}”获得实物换取资格~
      </Text>
    </View>
    <View style={s.row}>
      <Text style={s.label}>他的邀请码：</Text>
      <View style={s.codeBox}>
        <Text style={s.code}>{inviteCode}</Text>
      </View>
    </View>
    <View style={s.steps}>
      {steps.map((text, index) => (
        <View key={text} style={s.row}>
          <Text style={s.number}>{index + 1}</Text>
          <Text style={s.step}>{text}</Text>
        </View>
      ))}
    </View>
    <View style={s.download}>
      <Text style={s.label}>{'长按识别二维码\n和Pindo一起学数学'}</Text>
      <PrizePicture url={`${settings.resourceOrigin}/app/qr-app.png`} size={160} />
    </View>
  </View>
)

/**
 * The fixed 656 by 920 gives the poster the same size whatever it contains, and `overflow:
 * 'hidden'` cuts what doesn't fit. The header takes 440 and the bottom padding 28, so 452 remain
 * for the three blocks below, which `space-between` spreads out. `halo` is a circle around the
 * large picture: 240 + 2 × 24 = 288, with a radius above 144. The line height of `code` equals the
 * height of `codeBox`, which centres the code vertically.
 */
const s = sheet({
  poster: {
    justifyContent: 'space-between',
    overflow: 'hidden',
    width: 656,
    height: 920,
    paddingBottom: 28,
    borderRadius: 48,
    backgroundColor: colors.white,
  },
  header: { justifyContent: 'space-between', height: 440, paddingHorizontal: 36, paddingVertical: 24 },
  prizes: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center' },
  halo: { padding: 24, borderRadius: 150, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  small: { width: 140, height: 140 },
  large: { width: 240, height: 240 },
  turned: { transform: [{ rotate: '-30deg' }] },
  plea: { fontSize: 32, lineHeight: 46, fontWeight: 'bold', color: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  label: { fontSize: 30, lineHeight: 46, fontWeight: 'bold', color: colors.text },
  codeBox: { minWidth: 200, height: 72, paddingHorizontal: 28, borderRadius: 20, backgroundColor: '#FFE08A' },
  code: { fontSize: 40, lineHeight: 72, fontWeight: 'bold', color: '#603000', textAlign: 'center' },
  steps: { flexDirection: 'row', justifyContent: 'space-evenly' },
  number: { fontSize: 56, fontWeight: 'bold', color: ORANGE },
  step: { fontSize: 24, lineHeight: 32, color: colors.textSecondary },
  download: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 28,
    paddingHorizontal: 32,
    paddingVertical: 16,
    borderRadius: 28,
    backgroundColor: colors.page,
  },
})
