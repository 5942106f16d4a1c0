export const courseColors = {
  violet: '#7070FF',
  deepViolet: '#4F4FD9',
  paleViolet: '#F1F1FF',
  ink: '#262344',
  orange: '#FD8834',
  closed: '#939699',
  done: '#2ABF66',
  open: '#BDC4E6',
  locked: '#C9C9C9',
  currentRow: '#F4F2F2',
} as const
