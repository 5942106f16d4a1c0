/** The star pass is drawn on an artboard of 720 units; this converts its lengths to design units. */
export const units = (length: number) => length * 1.042

export const BLUE = '#1CADFF'
/** Blue that is dark enough for text on white. */
export const DEEP_BLUE = '#0B6FC2'
export const REACHED = '#71B5FF'
export const AHEAD = '#C0D5E0'
export const SLATE = '#5B707C'
