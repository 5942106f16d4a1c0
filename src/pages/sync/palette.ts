/** The sync class's own blue, and a darker one for text on white. */
export const INDIGO = '#6d8cff'
export const INDIGO_TEXT = '#4461DB'
export const INK = '#1a1a1a'
