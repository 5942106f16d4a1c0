import { useFocusEffect } from '@react-navigation/native'
import { type DependencyList, type EffectCallback, useCallback } from 'react'

/** An effect that runs while the screen is on top: on each focus, and again when a dependency changes. */
export function useFocusedEffect(effect: EffectCallback, deps: DependencyList) {
  // React Compiler drops dependencies that the callback doesn't read.
  'use no memo'
  // Wrapped, because a compiled caller may pass the same function again although a dependency has changed.
  useFocusEffect(useCallback(() => effect(), deps))
}
