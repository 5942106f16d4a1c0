import { selectThemeType, useAppSelector } from '@/core/store'
import { themeList } from '@/core/style/theme'

export const useNotebookTheme = () => themeList[useAppSelector(selectThemeType)]
