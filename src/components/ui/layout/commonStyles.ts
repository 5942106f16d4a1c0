import { sheet } from '@/core/style/sheet'

export const commonStyles = sheet({
  bold: { fontWeight: 'bold' },
  cWhite: { color: '#ffffff' },
  c999: { color: '#999999' },
  fs14: { fontSize: 28 },
  fs24: { fontSize: 48 },
  row: { flexDirection: 'row' },
  rowCenter: { justifyContent: 'center' },
  colCenter: { alignItems: 'center' },
})
