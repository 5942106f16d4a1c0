import type { ComponentProps, ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useZhugeActivityEnter } from '@/analytics/pageHooks'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { GuideOverlay } from './GuideOverlay'
import { GuideText } from './GuideText'
import { PulsingHand } from './PulsingHand'
import { Teacher } from './Teacher'
import { TeacherMessageHeader } from './TeacherMessageHeader'

type Props = {
  show: boolean
  textImg?: string
  skip: () => void
  /** A working copy of the control that the step points at. */
  children: ReactNode
}

/** The top of that control on the screen, in layout units. */
type Anchored = Props & { y: number }

function GuideStep({ step, ...overlay }: ComponentProps<typeof GuideOverlay> & { step: number }) {
  useZhugeActivityEnter('培优引导页_进入页面', overlay.show, { 引导步骤: step })
  return <GuideOverlay {...overlay} />
}

type MessageProps = { textImg?: string; text: string; style: StyleProp<ViewStyle>; textStyle: StyleProp<ViewStyle> }

const Message = ({ textImg, text, style, textStyle }: MessageProps) => (
  <TeacherMessageHeader style={style}>
    <GuideText textImg={textImg} text={text} style={textStyle} />
  </TeacherMessageHeader>
)

/** The height of step 2's message with its teacher and its gap. */
const MESSAGE_ROOM = scaleSize(72 + 268 + 260)

/** Step 2 of the trial-course guide points at the video. The message goes below it where there is no room above. */
export const AdvanceClassModal2 = ({ y, textImg, children, ...step }: Anchored) => (
  <GuideStep step={2} {...step}>
    <View style={[s.anchor, { top: y }]}>
      <View style={[s.message2, y < MESSAGE_ROOM ? s.below : s.above]}>
        <Teacher style={s.teacher2} />
        <Message
          textImg={textImg}
          text={`先来看一节动画课吧，\n点一下“点击播放”就开始啦！`}
          style={s.frame}
          textStyle={s.text2}
        />
      </View>
      {children}
      <PulsingHand style={s.hand2} />
    </View>
  </GuideStep>
)

/** Step 3 points at the practice card. */
export const AdvanceClassModal3 = ({ y, textImg, children, ...step }: Anchored) => (
  <GuideStep step={3} {...step}>
    <View style={[s.anchor, s.inset, { top: y }]}>
      <View style={s.message3}>
        <Message
          textImg={textImg}
          text={`学会了吗？点“去练习”做几道题，\n试试新本领！`}
          style={s.frame}
          textStyle={s.text3}
        />
        <Teacher style={s.teacher3} />
      </View>
      {children}
      <PulsingHand style={s.hand3} />
    </View>
  </GuideStep>
)

/** Step 4 points at the sign-up button, which positions itself. `bottom` is the height of that button's top. */
export const AdvanceClassModal4 = ({ bottom, textImg, children, ...step }: Props & { bottom: number }) => (
  <GuideStep step={4} {...step}>
    <View style={[s.message4, { bottom: bottom + scaleSize(82) }]}>
      <Message
        textImg={textImg}
        text={`你真棒！请爸爸妈妈帮你报名，\n后面的课每天都能学啦～`}
        style={s.frame4}
        textStyle={s.text4}
      />
      <Teacher style={s.teacher4} />
    </View>
    {children}
    <PulsingHand style={[s.hand4, { bottom: Math.max(bottom - scaleSize(137), 0) }]} />
  </GuideStep>
)

const WIDTH = hd(590, 760)

const s = sheet({
  anchor: { position: 'absolute', left: 0, right: 0 },
  inset: { left: SIDE_SPACE, right: SIDE_SPACE },
  frame: { height: 268 },

  message2: { position: 'absolute', alignSelf: 'center', width: WIDTH },
  above: { top: -268 - 72 },
  below: { top: '100%', marginTop: 232 },
  teacher2: { top: -210, right: 0, width: 240, height: 240 },
  text2: { width: hd(485, 680), height: 124, marginTop: 48, marginLeft: 32 },
  hand2: { top: '50%', left: '50%', marginTop: 60 - 51, marginLeft: 100 - 53 },

  message3: { position: 'absolute', top: -268 - 250, right: 22, width: WIDTH },
  text3: { width: hd(538, 700), height: 128, marginTop: 44, marginLeft: 24 },
  teacher3: { left: -52, bottom: -250, width: 280, height: 280 },
  hand3: { right: 18, bottom: -24 },

  message4: { position: 'absolute', alignSelf: 'center', width: WIDTH },
  frame4: { height: 362 },
  text4: { width: 500, height: 178, marginTop: 18, marginLeft: 32 },
  teacher4: { right: -20, bottom: -66, width: 240, height: 240 },
  hand4: { left: '50%', marginLeft: 200 - 53 },
})
