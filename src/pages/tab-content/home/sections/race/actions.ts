/*
 * Holds what the race section and its standing card share: reporting a press under a common
 * prefix, and opening the race's web page.
 */
import { webFrontBaseURLList } from '@/core/api/http'
import { navigate } from '@/core/navigation'
import { BUILD_ENV } from '@/core/settings'
import { __isDev__ } from '@/platform/devServer'
import { reportHomeClick } from '../../click'

export const reportRaceClick = (name: string) => reportHomeClick('推荐位', `培优快捷入口_${name}`, '排位赛详情页')

/**
 * `query` is appended as it is, so it must bring its own `?`. Only a product build that isn't
 * running from the dev server opens the product site.
 */
export function openRacePage(query = '') {
  const front = webFrontBaseURLList[BUILD_ENV === 'product' && !__isDev__() ? 'product' : 'test']
  navigate('WebContentUniversal', { source: '首页', webUrl: `${front}aoshuRanking${query}` })
}
