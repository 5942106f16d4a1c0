import { type CourseTopic, courseEntranceApi } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import { __isDev__ } from '@/core/devServer'
import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { BUILD_ENV } from '@/core/settings'
import { reportHomeClick } from '../../click'
import { homeState, updateHome } from '../../data'
import { loadRace } from '../../requests'
import { topicNames } from '../TopicChoice'
import { pickQuery } from './rules'

export const reportRaceClick = (name: string) => reportHomeClick('推荐位', `培优快捷入口_${name}`, '排位赛详情页')

export function openRacePage(query = '') {
  const front = webFrontBaseURLList[BUILD_ENV === 'product' && !__isDev__() ? 'product' : 'test']
  navigate('WebContentUniversal', { source: '首页', webUrl: `${front}aoshuRanking${query}` })
}

/** Joins the race with a subject. Once the server has accepted one, the cards stay inert. */
export async function joinRace(topic: CourseTopic, isOnTop: () => boolean) {
  if (homeState().hasPickedRace) return
  updateHome({ hasPickedRace: true })
  reportRaceClick(topicNames[topic])
  const session = currentSession()
  try {
    const { data } = await courseEntranceApi.postRankChooseCourse(topic)
    if (!isCurrent(session)) return
    if (!data) return updateHome({ hasPickedRace: false })
    if (isOnTop()) openRacePage(pickQuery(data))
    // Also when the page doesn't open, the inert cards have to make way for the rank.
    loadRace()
  } catch (failure) {
    if (!isCurrent(session)) return
    updateHome({ hasPickedRace: false })
    ToastCustom(messageOf(failure, '提交失败,请稍后重试'), 2000)
  }
}
