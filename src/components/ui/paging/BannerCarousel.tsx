import type { ReactElement } from 'react'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { LoopCarousel } from './LoopCarousel'

type Props = {
  /** The width of a banner, in layout units. */
  width: number
  /** How far below the top the dots lie, in design units. */
  dotsTop: number
  /** How long each banner stays, in ms. Without it only a swipe moves them. */
  interval?: number
  children: ReactElement[]
}

/** Banners in a rounded frame. Two or more loop and get dots. */
export const BannerCarousel = ({ width, dotsTop, interval, children }: Props) => (
  <LoopCarousel
    pageWidth={width}
    autoScrolling
    interval={interval}
    notDot={children.length < 2}
    indicatorPosition={scaleSize(dotsTop)}
    indicatorWidth={scaleSize(10)}
    indicatorHeight={scaleSize(10)}
    indicatorMargin={scaleSize(4)}
    scrollStyle={s.frame}
  >
    {children}
  </LoopCarousel>
)

const s = sheet({ frame: { borderRadius: 32 } })
