import { colors } from '@/core/style/colors'
import { gradient } from '@/platform/gradient'

/** The warm colours of everything that takes money. */
export const payColors = { price: colors.red, accent: '#FF6341', cream: colors.ivory, brown: colors.brown }

export const orangeGround = gradient('90deg, #FFA441, #FF6341')
export const goldGround = gradient('90deg, #FFE59A, #FFC14D')
