import { Gesture as WindowGesture } from 'react-native-gesture-handler'
import { placeInWindow } from './dragAxis'
import { useStageScale } from './stageScale'

export { GestureDetector } from 'react-native-gesture-handler'

const HANDLERS = ['onBegin', 'onStart', 'onUpdate', 'onChange', 'onEnd', 'onFinalize'] as const

/** What gesture events tell in the window's units. */
const inWindow = [
  ...['absoluteX', 'absoluteY', 'translationX', 'translationY'],
  ...['changeX', 'changeY', 'velocityX', 'velocityY'],
  ...placeInWindow,
]

type Event = Record<string, number>

function scaled(handler: (event: Event, isReleased: boolean) => void, scale: number) {
  return (event: Event, isReleased: boolean) => {
    'worklet'
    const own = { ...event }
    for (const name of inWindow) own[name] = (event[name] ?? 0) / scale
    handler(own, isReleased)
  }
}

function newPan(scale: number) {
  const pan = WindowGesture.Pan()
  // An upright screen shows the app as it is laid out.
  if (scale === 1) return pan
  for (const name of HANDLERS) {
    const hear = pan[name].bind(pan) as (handler: unknown) => typeof pan
    Object.assign(pan, { [name]: (handler: Parameters<typeof scaled>[0]) => hear(scaled(handler, scale)) })
  }
  return pan
}

/**
 * The gestures of the app, in its own layout units, however large it is drawn. Call the result `Gesture`, as here: by that
 * name the build finds the handlers that run on the UI thread.
 *
 *     const Gesture = useGesture()
 *     const drag = Gesture.Pan().onUpdate(({ translationX }) => offset.set(translationX))
 */
export function useGesture() {
  const scale = useStageScale()
  return { Pan: () => newPan(scale) }
}
