import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** @public */
export const commonStyles = sheet({
  bold: { fontWeight: 'bold' },
  cWhite: { color: colors.white },
  c999: { color: colors.textHint },
  fs14: { fontSize: 28 },
  fs24: { fontSize: 48 },
  row: { flexDirection: 'row' },
  rowCenter: { justifyContent: 'center' },
  colCenter: { alignItems: 'center' },
})
