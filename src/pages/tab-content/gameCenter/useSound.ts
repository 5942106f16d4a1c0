/*
 * Three effects post play or pause to the game: on progress or a tab change, on focus or
 * readiness, and on the app's state. The latest post decides.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import type { TabKey } from '@/core/navigation'
import { selectAppState, useAppSelector } from '@/core/store'
import type { Loading } from './loading'
import { type GameAppMessage, sound } from './messages'

/** Mutes and unmutes the game. A screen pushed over the tab doesn't mute it. */
export function useSound(post: (message: GameAppMessage) => void, activePageKey: TabKey | undefined, loading: Loading) {
  const { progress, isReady } = loading
  const isFocused = useIsFocused()
  const appState = useAppSelector(selectAppState)
  const isActive = activePageKey === 'gameCenter'

  useEffect(() => {
    post(sound(progress > 99 && isActive))
  }, [progress, activePageKey])
  useEffect(() => {
    if (isFocused) post(sound(isActive))
  }, [isFocused, activePageKey, isReady])
  useEffect(() => {
    // Returning to the app on another tab posts nothing, so the earlier pause stands.
    if (appState !== 'active') post(sound(false))
    else if (isActive) post(sound(true))
  }, [appState])
}
