import { useSyncExternalStore } from 'react'
import { isPictureTurned } from './phone/picture'

const { documentElement: page } = document

function onResize(listener: () => void) {
  addEventListener('resize', listener)
  return () => removeEventListener('resize', listener)
}

/** The window as the app finds it. Unlike React Native's hook, it doesn't lose the height of a browser's keyboard. */
export function useWindowSize() {
  const width = useSyncExternalStore(onResize, () => (isPictureTurned() ? page.clientHeight : page.clientWidth))
  const height = useSyncExternalStore(onResize, () => (isPictureTurned() ? page.clientWidth : page.clientHeight))
  return { width, height }
}
