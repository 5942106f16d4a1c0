import { useFocusEffect } from '@react-navigation/native'
import { type DependencyList, type EffectCallback, useCallback } from 'react'

/** Runs when the screen comes to the front, and anew when one of the causes changes while it is there. */
export function useFocusedEffect(effect: EffectCallback, causes: DependencyList) {
  // Left to itself, the compiler keeps only those causes that the effect reads.
  'use no memo'
  // For the same reason its callers may bring the same effect after another cause: only a new function runs again.
  useFocusEffect(useCallback(() => effect(), causes))
}
