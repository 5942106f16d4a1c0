import { createContext, use } from 'react'

/** How large the app is drawn: 1 is as laid out. */
export const StageScale = createContext(1)

/** For touches, whose `pageX` and `pageY` are measured in the window: divide by it. Gestures come divided. */
export const useStageScale = () => use(StageScale)
