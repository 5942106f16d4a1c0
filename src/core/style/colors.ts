/** The colours that recur. One that a single screen uses stays in that screen's sheet. */
export const colors = {
  primary: '#00A2FF',
  primaryPale: '#E5F5FF',
  reward: '#FFC400',
  attention: '#FF5744',
  white: '#FFFFFF',
  card: '#FFFFFF',
  page: '#F5F7FA',
  text: '#333333',
  textSecondary: '#666666',
  /** Too light for text that must be read: for hints and disabled states. */
  textHint: '#999999',

  // Tints and shades. Two that the eye can't tell apart are one.
  greyPale: '#F0F3F7',
  mist: '#E4ECF6',
  bluePale: '#F0F8FF',
  skyLight: '#BFE6FF',
  lilacPale: '#F0EBFF',
  ivory: '#FFF8EC',
  cream: '#FFF6DC',
  butterPale: '#FFEFC4',
  honeyPale: '#FFE3A3',
  peachPale: '#FFF0E0',
  rosePale: '#FFF0EE',
  red: '#E8402D',
  redDeep: '#D32F1B',
  bronze: '#A85B00',
  brown: '#6B3D00',
} as const
