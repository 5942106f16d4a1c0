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
  const { user_id, term, publisher } = useAppSelector(selectUserInfo)
  // A page that has failed is tried again when the home is next shown.
  const isShown = useSyncExternalStore(exposure.subscribe, exposure.isShown)
  const [hasFailed, setHasFailed] = useState(false)
  useEffect(() => {
    if (isShown) setHasFailed(false)
  }, [isShown, user_id, term, publisher])

  if (list.length === 0 || hasFailed) return null
  return (
    <TitledSection icon={trophy} title="易错题排行榜" note="每周一 00:00更新">
      <Row code={CODE.ranking} exposure={exposure}>
        <WrongRankListView
          key={`${user_id} ${term} ${publisher}`}
          list={list}
          update={update}
          onFail={() => setHasFailed(true)}
        />
      </Row>
    </TitledSection>
  )
}
