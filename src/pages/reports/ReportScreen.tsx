import { Image } from 'expo-image'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Screen } from '@/components/ui/layout/Screen'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import testReport from '../assets/testReport.svg'

/** A screen under the reports' night sky. */
export const ReportScreen = (props: ComponentProps<typeof Screen>) => (
  <Screen
    tone="dark"
    backgroundColor="#4A56D8"
    backdrop={<Image source={testReport} contentPosition="top" style={StyleSheet.absoluteFill} />}
    {...props}
  />
)

/** Header props for a white arrow without a ground. */
export const bareArrow = { leftBtnBg: { backgroundColor: 'transparent' } }

/** For a report's scroll view: on a tablet a short report stands in the middle. */
export const { reportBody } = sheet({
  reportBody: { flexGrow: 1, justifyContent: hd('flex-start', 'center'), paddingBottom: hd(24, 120) },
})
