import { useEffect, useImperativeHandle } from 'react'
import { act } from 'react-test-renderer'
import type { VideoProps } from '@/platform/videoProps'

/** The mounted videos, oldest first. In a test: `jest.mock('@/platform/video', () => require('@/testing/fakeVideo'))`. */
const mounted = new Map<string, { props: VideoProps; seeks: number[] }>()

export function Video({ ref, ...props }: VideoProps) {
  useImperativeHandle(ref, () => ({ seek: (seconds) => mounted.get(props.uri)?.seeks.push(seconds) }))
  useEffect(() => {
    mounted.set(props.uri, { props, seeks: mounted.get(props.uri)?.seeks ?? [] })
  })
  useEffect(() => () => void mounted.delete(props.uri), [props.uri])
  return null
}

/** The newest video's props, and where it was told to seek. */
export function newestVideo() {
  const video = [...mounted.values()].at(-1)
  if (!video) throw new Error('No video is mounted')
  return { ...video.props, seeks: video.seeks }
}

export const loadVideo = (duration: number) => act(async () => newestVideo().onLoad(duration))
export const endVideo = () => act(async () => newestVideo().onEnd())

export async function progressTo(...positions: number[]) {
  for (const position of positions) await act(async () => newestVideo().onProgress(position))
}
