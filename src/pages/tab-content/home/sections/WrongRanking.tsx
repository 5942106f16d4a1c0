import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import { useEffect, useState, useSyncExternalStore } from 'react'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { useHome, useHomeData } from '../data'
import { CODE } from '../rules'
import { Row } from './Row'
import { type SectionProps, TitledSection } from './Section'
import { WrongRankListView } from './WrongRankListView'

export function WrongRanking({ exposure }: SectionProps) {
  const list = useHomeData('ranking') ?? []
  const update = useHome('isRankingUpdated')
  const { user_id } = useAppSelector(selectUserInfo)
  // The page takes its list when it starts, so another list needs another page.
  const page = [user_id, ...list.map(({ question_id }) => question_id)].join()
  // A page that has failed is tried again when the home is next shown.
  const isShown = useSyncExternalStore(exposure.subscribe, exposure.isShown)
  const [hasFailed, setHasFailed] = useState(false)
  useEffect(() => {
    if (isShown) setHasFailed(false)
  }, [isShown, page])

  if (list.length === 0 || hasFailed) return null
  return (
    <TitledSection icon={trophy} title="易错题排行榜" note="每周一 00:00更新">
      <Row code={CODE.ranking} exposure={exposure}>
        <WrongRankListView key={page} list={list} update={update} onFail={() => setHasFailed(true)} />
      </Row>
    </TitledSection>
  )
}
