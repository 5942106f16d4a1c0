/*
 * Covers a game that failed to load with a message and the ways out. `isVersionError` chooses the
 * message and decides whether a reload is offered next to the way home. The component holds no
 * state: both buttons call back to the parent, which hides the layer through `show`.
 */
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import backHome from './assets/back-home.svg'
import background from './assets/dialog-bg.svg'
import reloadIcon from './assets/reload.svg'

type Props = {
  show: boolean
  /** The phone is too old for the game, and no reload helps. */
  isVersionError: boolean
  /**
   * Out of reach when `isVersionError` is set, because its button isn't rendered then.
   */
  reload: () => void
  backPress: () => void
}

/** Covers the game but not the tab bar, so the child can still switch tabs. */
export function GameModal({ show, isVersionError, reload, backPress }: Props) {
  // Leaves nothing mounted while hidden. A hook added to this component has to stand above this
  // return, or the number of hooks would change between renders.
  if (!show) return null
  // A plain view filling its parent, not a native modal, so its reach is set by where the parent
  // places it. Moving it higher in the tree would make it cover more.
  return (
    <View role="dialog" aria-label="游戏加载失败" style={[StyleSheet.absoluteFill, s.layer]}>
      <View style={s.card}>
        <Image source={background} style={StyleSheet.absoluteFill} />
        <Mascot mood="comforting" size={200} style={s.fox} />
        <View style={s.box}>
          <Text style={s.text}>
            {isVersionError ? '您的设备android版本过低\n请升级版本后再来' : '好像遇到了些问题，请稍后再试~'}
          </Text>
        </View>
        <View style={s.buttons}>
          <Button picture={backHome} text="返回首页" onPress={backPress} />
          {!isVersionError && <Button picture={reloadIcon} text="重新加载" onPress={reload} />}
        </View>
      </View>
    </View>
  )
}

/**
 * `picture` is a number because the bundler turns an imported asset into an id.
 */
type ButtonProps = { picture: number; text: string; onPress: () => void }

/**
 * The picture fills the whole button and the text is laid over it. `onPress` is wrapped so that
 * the callback doesn't receive the press event.
 */
const Button = ({ picture, text, onPress }: ButtonProps) => (
  <Pressable role="button" onPress={() => onPress()} style={({ pressed }) => [s.button, pressed && s.pressed]}>
    <Image source={picture} style={StyleSheet.absoluteFill} />
    <Text style={s.buttonText}>{text}</Text>
  </Pressable>
)

/**
 * The heights are tuned to the background picture: 136 above the box, 250 for it, a gap of 22 and
 * 106 for the buttons make 514 of the card's 546, leaving 32 below. Two buttons of 232 with the
 * gap of 44 take 508 of the 622 in width, and a single one is centred. `buttonText` starts 88 from
 * the left, clear of that part of the picture, and its line height of 98 in a button of 106 sets
 * the words 4 above the middle.
 */
const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  card: { width: 622, height: 546 },
  fox: { position: 'absolute', top: -56, alignSelf: 'center' },
  box: {
    alignSelf: 'center',
    justifyContent: 'center',
    width: 540,
    height: 250,
    marginTop: 136,
    borderRadius: 32,
    backgroundColor: colors.cream,
  },
  text: { fontSize: 32, lineHeight: 52, fontWeight: 'bold', color: '#C25400', textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 44, marginTop: 22 },
  button: { width: 232, height: 106 },
  pressed: { opacity: 0.8 },
  buttonText: { marginLeft: 88, lineHeight: 98, fontSize: 30, fontWeight: 'bold', color: colors.white },
})
