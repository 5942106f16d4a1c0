import { isPictureTurned } from './phone/picture'

/** Landscape is a CSS rotation here, and gesture events are not rotated with it. */
export const dragAxis = (): 'x' | 'y' => (isPictureTurned() ? 'y' : 'x')

export const placeInWindow = ['x', 'y']
