import type { Component } from 'react'

/** Only browsers need it: on phones Reanimated moves a view without the JS thread. */
export const slideView: ((view: Component | null, from: number, to: number, duration: number) => void) | undefined =
  undefined
