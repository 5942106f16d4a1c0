import thumbsUp from '@lobehub/fluent-emoji-3d/assets/1f44d.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import notebook from '@/pages/assets/tubiaotanchuang.svg'
import lightBurst from '@/pages/assets/video/light-bg.svg'
import ribbon from '@/pages/assets/video/ribbon.svg'

// The players' dialogs are layers of their page: the app's modal frame is laid out for an upright screen.

type Choice = { text: string; onPress: () => void }

type Props = {
  title: string
  /** Rises above the card. */
  picture: ReactNode
  /** Behind the card. */
  backdrop?: ReactNode
  outlined: Choice
  filled?: Choice
  children?: ReactNode
}

export const DimLayer = ({ children }: { children: ReactNode }) => (
  <View role="dialog" accessibilityViewIsModal style={[StyleSheet.absoluteFill, s.dim]}>
    {children}
  </View>
)

export const PlayerDialog = ({ title, picture, backdrop, outlined, filled, children }: Props) => (
  <DimLayer>
    <View style={s.frame}>
      {backdrop}
      <View style={s.card}>
        <Text role="heading" style={s.title}>
          {title}
        </Text>
        {children}
        <View style={s.buttons}>
          <PillButton kind="outlined" {...outlined} style={s.button} />
          {filled && <PillButton {...filled} style={s.button} />}
        </View>
      </View>
      <View style={s.picture}>{picture}</View>
    </View>
  </DimLayer>
)

/** The sync player's exit modal wraps this one. */
export const CourseVideoExitModal = ({ onLeave, onStay }: { onLeave: () => void; onStay: () => void }) => (
  <PlayerDialog
    title="确定要退出视频学习吗？"
    picture={<Image source={notebook} style={s.notebook} />}
    outlined={{ text: '学点别的', onPress: onLeave }}
    filled={{ text: '继续观看', onPress: onStay }}
  />
)

export const FinishDialog = ({ onBack, ...rest }: Pick<Props, 'filled' | 'children'> & { onBack: () => void }) => (
  <PlayerDialog
    title="恭喜！完成视频学习"
    backdrop={<Image source={lightBurst} style={s.burst} />}
    picture={
      <>
        <Image source={ribbon} style={s.ribbon} />
        <Image source={thumbsUp} style={s.thumb} />
      </>
    }
    outlined={{ text: '返回', onPress: onBack }}
    {...rest}
  />
)

const s = sheet({
  dim: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000099' },
  frame: { alignItems: 'center', marginTop: hd(120, 180), transform: [{ scale: hd(1, 1.5) }] },
  card: {
    alignItems: 'center',
    gap: 20,
    width: 654,
    padding: 40,
    paddingTop: 100,
    borderRadius: 48,
    backgroundColor: colors.card,
  },
  title: { fontSize: 36, fontWeight: 'bold', color: colors.text },
  buttons: { flexDirection: 'row', gap: 30, marginTop: 20 },
  button: { width: 272 },
  picture: {
    position: 'absolute',
    top: -160,
    alignItems: 'center',
    justifyContent: 'flex-end',
    width: 760,
    height: 240,
    pointerEvents: 'none',
  },
  notebook: { width: 156, height: 178 },
  burst: { position: 'absolute', top: -340, width: 590, height: 590 },
  ribbon: { position: 'absolute', bottom: 0, width: 760, height: 200 },
  thumb: { width: 220, height: 220, marginBottom: 16 },
})
