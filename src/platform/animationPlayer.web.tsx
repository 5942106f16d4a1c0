import type { AnimationItem } from 'lottie-web'
import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { AnimationPlayerProps } from './animationPlayer'
import { hostFile } from './hostFile'

const loadLottie = () => import('lottie-web/build/player/lottie_light')

/** Browser version of the Lottie player. The library is bundled with the app and loaded on first use. */
export function AnimationPlayer({
  ref,
  source,
  autoPlay,
  loop,
  progress,
  imageAssetsFolder,
  onAnimationFinish,
  style,
}: AnimationPlayerProps) {
  const box = useRef<View>(null)
  const player = useRef<Promise<AnimationItem>>(undefined)
  const finished = useRef(onAnimationFinish)
  useEffect(() => {
    finished.current = onAnimationFinish
  })

  useEffect(() => {
    const container = box.current as unknown as Element | null
    if (!container) return

    const load = async () => {
      const { default: lottie } = await loadLottie()
      const animation = lottie.loadAnimation({
        container,
        // Lottie mutates the document.
        animationData: structuredClone(source),
        autoplay: autoPlay,
        loop,
        assetsPath: imageAssetsFolder && hostFile(`${imageAssetsFolder}/`),
      })
      animation.addEventListener('complete', () => finished.current?.())
      await new Promise<void>((done) => animation.addEventListener('DOMLoaded', () => done()))
      if (!autoPlay) animation.goToAndStop(progress * (animation.totalFrames - 1), true)
      return animation
    }
    const loading = load()
    player.current = loading
    return () => {
      loading.then((animation) => animation.destroy())
    }
  }, [source, autoPlay, loop, progress, imageAssetsFolder])

  useImperativeHandle(
    ref,
    () => ({
      play: (start, end) => {
        player.current?.then((animation) => animation.playSegments([start, end], true))
      },
    }),
    [],
  )

  return <View ref={box} style={style} />
}
