/*
 * Shows a card along the bottom with the student's number, a close button and one of two offers.
 * The `offer` key selects a text, a button label and an action from the table, and a press runs
 * the action and then reports the label. The card renders nothing while `show` is false or after
 * it has been closed.
 */
import girl from '@lobehub/fluent-emoji-3d/assets/1f467.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { COURSE_SERVICE_PATH, goWXMiniProgram } from '@/core/weChat'
import closeIcon from '@/pages/assets/advanceClass/close.svg'
import { gradient } from '@/platform/gradient'

/**
 * The keys double as the type of the `offer` prop, so a new entry here can be used without further
 * changes. `button` is both the visible label and the value passed to `onPressed`.
 */
const offers = {
  community: {
    text: '加入学习社群一起上课，还有 老师协助答疑哦~',
    button: '添加客服',
    // The catch swallows a failed launch, which would otherwise become an unhandled rejection. The
    // user sees no message from here.
    open: () => goWXMiniProgram(COURSE_SERVICE_PATH).catch(() => {}),
  },
  formalCourse: {
    text: '体验课课程已经学完？快去正式课程看看吧～',
    button: '去正式课',
    open: () => navigate('coursePackList', { 来源: '体验课详情页' }),
  },
}

type Props = {
  show: boolean
  studentId?: string | number
  offer?: keyof typeof offers
  /** Gets the button's text after a press. */
  onPressed: (button: string) => void
}

/** The student number at the bottom of a joined course. Once closed it stays closed while the page is open. */
export function StudentCard({ show, studentId, offer = 'community', onPressed }: Props) {
  const { bottom } = useScreenInsets()
  // Kept apart from `show`, so a card that was closed doesn't return when `show` goes false and
  // then true again. Mounting the component anew resets it.
  const [isClosed, setIsClosed] = useState(false)
  // Must stay below the hooks, which have to run in the same order on every render.
  if (!show || isClosed) return null

  const { text, button, open } = offers[offer]
  const press = () => {
    // The action isn't awaited: `onPressed` runs right after it starts, whether or not it succeeds
    // later.
    open()
    onPressed(button)
  }
  return (
    <View style={[s.card, { paddingBottom: bottom }]}>
      <View style={s.top}>
        <View style={[s.number, gradient('90deg, #F2600C, #FF8A3D')]}>
          <Text style={s.numberText}>你的学号：{textOf(studentId)}</Text>
        </View>
        <Pressable role="button" aria-label="关闭" hitSlop={scaleSize(24)} onPress={() => setIsClosed(true)}>
          <Image source={closeIcon} style={s.close} />
        </Pressable>
      </View>
      <View style={[s.ground, gradient('#FFE9C7, #FFC98A')]} />
      <View style={s.bar}>
        <Text style={s.text}>{text}</Text>
        <Image source={girl} style={s.girl} />
        <PillButton text={button} color="#E8590C" fontSize={28} onPress={press} style={s.button} />
      </View>
    </View>
  )
}

/**
 * `box-none` on the card and its top row lets touches through the clear space between the number
 * and the close button. The ground starts at 44, the top row's height, and reaches the card's
 * bottom edge, so its gradient also fills the inset added as bottom padding. It is rendered before
 * the bar in order to lie behind it.
 */
const s = sheet({
  card: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  top: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: 44,
    paddingRight: 16,
    pointerEvents: 'box-none',
  },
  number: { justifyContent: 'center', paddingLeft: SIDE_SPACE, paddingRight: 28, borderTopRightRadius: 32 },
  numberText: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  close: { width: 36, height: 36 },
  ground: { position: 'absolute', top: 44, left: 0, right: 0, bottom: 0 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 120, paddingHorizontal: SIDE_SPACE },
  text: { flex: 1, fontSize: 30, lineHeight: 40, fontWeight: 'bold', color: '#7A3500' },
  girl: { alignSelf: 'flex-end', width: 100, height: 100 },
  button: { width: 160, height: 60 },
})
