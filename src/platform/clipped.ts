/** The `overflow` value that clips a view's children. */
export const clipped = 'hidden'
