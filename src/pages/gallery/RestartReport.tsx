/*
 * Asks whether to restart a knowledge point or see its report, then prints which of the two was
 * chosen. A button passes its name to `ask`, and the hook's `choice` props drive the modal.
 */
import { useState } from 'react'
import { Text } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { RestartReportModal, useRestartOrReport } from '@/pages/practice/RestartReportModal'
import { Buttons } from './Buttons'

/** Sample knowledge points, each with its `firstBtnText`. */
const points: Record<string, string> = { 凑十法: '', 巧添小括号: '再次挑战' }

export function RestartReport() {
  const [chosen, setChosen] = useState('')
  const { ask, item, choice } = useRestartOrReport<string>({
    restart: (name) => setChosen(`又做了“${name}”`),
    report: (name) => setChosen(`看了“${name}”的报告`),
  })
  // With no `item` the lookup uses '', which is no key of `points`, so `firstBtnText` is
  // undefined.
  return (
    <>
      <Buttons names={Object.keys(points)} onPress={ask} />
      <Text style={s.chosen}>{chosen}</Text>
      <RestartReportModal {...choice} firstBtnText={points[item ?? '']} />
    </>
  )
}

const s = sheet({ chosen: { paddingHorizontal: 32, fontSize: 28, color: colors.text } })
