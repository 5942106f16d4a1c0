/** A browser could still scroll to what is only hidden. */
export const clipped = 'clip' as 'hidden'
