import { gradient } from '@/platform/gradient'

/** The warm colours of everything that takes money. */
export const payColors = { price: '#E5382B', accent: '#FF6341', cream: '#FFF4E8', brown: '#6B3A00' }

export const orangeGround = gradient('90deg, #FFA441, #FF6341')
export const goldGround = gradient('90deg, #FFE59A, #FFC14D')
