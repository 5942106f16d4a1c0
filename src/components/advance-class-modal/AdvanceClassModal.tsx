import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { GuideOverlay } from './GuideOverlay'
import { GuideText } from './GuideText'
import { PulsingHand } from './PulsingHand'
import { Teacher } from './Teacher'
import { TeacherMessageHeader } from './TeacherMessageHeader'

type Props = {
  show: boolean
  /** The top of the highlighted card on the screen, in layout units. */
  y: number
  textImg?: string
  skip: () => void
  /** The highlighted card. It keeps its own press handling. */
  children: ReactNode
}

/** Step 1 of the trial-course guide, over the home's trial-course card. */
export const AdvanceClassModal = ({ show, y, textImg, skip, children }: Props) => (
  <GuideOverlay show={show} skip={skip}>
    <View style={[s.anchor, { top: y }]}>
      <View style={s.message}>
        <TeacherMessageHeader style={s.frame} />
        <Teacher style={s.teacher} />
        <GuideText textImg={textImg} text="同学你好！老师为你准备了一门体验课，点下面的卡片看看吧～" style={s.text} />
      </View>
      {children}
      <PulsingHand style={s.hand} />
    </View>
  </GuideOverlay>
)

const s = sheet({
  anchor: { position: 'absolute', left: 0, right: 0 },
  message: { position: 'absolute', top: -268 - 24, left: SIDE_SPACE + 16, right: SIDE_SPACE + 74 },
  frame: { height: 268 },
  teacher: { right: -28, bottom: -60, width: 188, height: 266 },
  text: { position: 'absolute', left: 34, bottom: 22, width: 366, height: 172 },
  hand: { right: SIDE_SPACE + 18, bottom: -2 },
})
