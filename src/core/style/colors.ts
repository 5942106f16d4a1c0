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
} as const
