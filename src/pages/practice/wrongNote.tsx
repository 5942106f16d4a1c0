import { useEffect, useState } from 'react'
import { VipRightsModal } from '@/components/vip-rights-modal'
import { getMonthList, getStatistics, getWrongHistory, type WrongQuestion } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { useBack, useFocusedEffect } from '@/core/navigation'
import { detailCode } from '@/core/session/client'
import { listOf } from '@/core/utils/safe'
import { type Bank, Notebook } from './notebook/Notebook'
import { oldBankRow } from './notebook/rules'

const MEMBERS_ONLY = 401008

type History = { history: WrongQuestion[] }
const rowsOf = ({ history }: History) => listOf(history).map(oldBankRow)

const oldBank: Bank = {
  tabs: ['all', 'conquered', 'leftOver'],
  codes: { conquered: 1, leftOver: 0 },
  initial: 'all',
  list: getWrongHistory,
  loadRows: (query) => getWrongHistory(query).then(rowsOf),
  loadMonths: getMonthList,
}

export default function WrongNotePage() {
  const statistics = useCachedRequest(getStatistics)
  const history = useCachedRequest(getWrongHistory)
  const back = useBack()
  const [isPrompting, setIsPrompting] = useState(false)

  const reload = () => {
    statistics.reload()
    history.reload()
  }
  useEffect(reload, [])

  const isForMembers = statistics.hasFailed && detailCode(statistics.error) === MEMBERS_ONLY
  useFocusedEffect(() => {
    setIsPrompting(isForMembers)
    return () => setIsPrompting(false)
  }, [isForMembers])

  const leave = () => {
    setIsPrompting(false)
    back()
  }
  const rows = isForMembers ? [] : history.data && rowsOf(history.data)

  return (
    <Notebook
      bank={oldBank}
      statistics={{ ...statistics, hasFailed: statistics.hasFailed && !isForMembers }}
      cachedRows={{ ...history, data: rows }}
    >
      <VipRightsModal show={isPrompting} sourcePage="wrongNote" onBcakdropPress={leave} />
    </Notebook>
  )
}
