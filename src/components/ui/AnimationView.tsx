import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import {
  type AnimationDocument,
  type AnimationHandle,
  AnimationPlayer,
  type AnimationPlayerProps,
} from '@/platform/animationPlayer'

type Source = AnimationDocument | { w: number; h: number; load: () => Promise<{ default: AnimationDocument }> }

/** `progress` 1 without `autoPlay` shows the finished state. */
type Props = Pick<AnimationPlayerProps, 'imageAssetsFolder' | 'onAnimationFinish'> &
  Partial<Pick<AnimationPlayerProps, 'autoPlay' | 'loop' | 'progress'>> & {
    /** An animation document or a loader for one. */
    source: Source
    /** A width alone is enough: the document gives the height. */
    contentStyle?: StyleProp<ViewStyle>
    aref?: Ref<AnimationHandle>
  }

function useDocument(source: Source) {
  // By source, so that a late document of an earlier source replaces nothing.
  const [loaded, setLoaded] = useState(() => new Map<Source, AnimationDocument>())
  useEffect(() => {
    if (!('load' in source)) return
    source.load().then(
      ({ default: document }) => setLoaded((before) => new Map(before).set(source, document)),
      () => {},
    )
  }, [source])
  return 'load' in source ? loaded.get(source) : source
}

export function AnimationView({
  source,
  autoPlay = true,
  loop = true,
  progress = 0,
  contentStyle,
  aref,
  ...props
}: Props) {
  const document = useDocument(source)
  const player = useRef<AnimationHandle>(null)
  const asked = useRef<[start: number, end: number]>(undefined)

  useImperativeHandle(
    aref,
    () => ({
      play: (start, end) => {
        if (player.current) player.current.play(start, end)
        else asked.current = [start, end]
      },
    }),
    [],
  )
  useEffect(() => {
    if (!document || !asked.current) return
    player.current?.play(...asked.current)
    asked.current = undefined
  }, [document])

  const style = contentStyle ? [{ aspectRatio: source.w / source.h }, contentStyle] : s.fill
  if (!document) return <View style={style} />
  return (
    <AnimationPlayer
      ref={player}
      source={document}
      autoPlay={autoPlay}
      loop={loop}
      progress={progress}
      style={style}
      {...props}
    />
  )
}

const s = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
