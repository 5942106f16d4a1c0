/** For `overflow`: what lies outside is not drawn. */
export const clipped = 'hidden'
