import { selectThemeType, useAppSelector } from '@/core/store'
import { themeList } from '@/core/style/theme'
import testReport from '../assets/testReport.svg'

/** The background and title-bar colours of a test list; `light` is its picture under the light theme. */
export function useListTheme(light: number) {
  const type = useAppSelector(selectThemeType)
  return { background: type === 'lightTheme' ? light : testReport, tabColors: themeList[type].styleTabBar }
}
