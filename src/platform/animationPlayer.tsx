import LottieView, { type AnimationObject } from 'lottie-react-native'
import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type AnimationDocument = AnimationObject

/** Plays the frames from `start` to `end`, from the start of that range. */
export type AnimationHandle = { play: (start: number, end: number) => void }

export type AnimationPlayerProps = {
  ref?: Ref<AnimationHandle>
  source: AnimationDocument
  autoPlay: boolean
  loop: boolean
  /** The position that is shown, 0 to 1. */
  progress: number
  /** Where the app host keeps the pictures that the document names. */
  imageAssetsFolder?: string
  onAnimationFinish?: () => void
  style?: StyleProp<ViewStyle>
}

export const AnimationPlayer = ({ ref, onAnimationFinish, ...props }: AnimationPlayerProps) => (
  <LottieView
    ref={ref as Ref<LottieView>}
    renderMode="HARDWARE"
    onAnimationFinish={(isCancelled) => !isCancelled && onAnimationFinish?.()}
    {...props}
  />
)
