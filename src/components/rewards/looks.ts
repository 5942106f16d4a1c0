import { colors } from '@/core/style/colors'
import { gradient } from '@/platform/gradient'

/** Orange that is dark enough for text on white. */
export const ORANGE = '#D95700'

export const BACKDROP_HINT = '点击空白区域返回'

/** Backgrounds for a `PillButton`'s `style`. */
export const fills = {
  orange: gradient('#FF9A2E, #F25C05'),
  gold: gradient('#FFB914, #FF7A1A'),
  green: gradient('#3DD167, #10A046'),
  pink: gradient('#FF7EB3, #F0327F'),
  grey: { backgroundColor: colors.greyPale },
}
