import { useEffect, useState } from 'react'
import { type GradePosition, homeApi, userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { withoutToasts } from '@/core/session/client'
import { selectProcessInfo, setProcessInfo, store } from '@/core/store'
import { isPromoted, percentDone, processOf } from './rules'

/** The book that the stored medal belongs to. It isn't comparable with any other book's. */
let knownBook = ''

const sources = [homeApi.getExerciseInfoSummary, homeApi.getSpecialMedalInfo, userApi.getMedalRankList]

/** Fetches the medal for this book. `name` is set only on a promotion; `process` is the progress to store. */
async function checkMedal(book: GradePosition) {
  const bookName = Object.values(book).join(' ')
  const { practiceinfo, expandinfo } = (await homeApi.getExerciseInfoSummary(book)).data ?? {}
  if (!practiceinfo || !expandinfo) return undefined
  const points = {
    finished: practiceinfo.finish_num + expandinfo.finish_num,
    all: practiceinfo.zsd_num + expandinfo.zsd_num,
  }
  const medal = await withoutToasts(() =>
    homeApi.getSpecialMedalInfo({ percentage: percentDone(points), dontNeedAuth: true }),
  )
  const isNew = bookName === knownBook && isPromoted(selectProcessInfo(store.getState()), medal, points)
  const ranks = await withoutToasts(userApi.getMedalRankList).then(
    (answer) => answer.medal_rank_list,
    () => undefined,
  )
  return { bookName, name: isNew ? medal.name : '', process: ranks && processOf(medal, ranks, points) }
}

/** Checks for a medal promotion each time the map gains focus. */
export function useNewMedal() {
  const book = gradePosition(useBook())
  const [name, setName] = useState('')
  const { data: medal } = useRequest([sources, book], () => checkMedal(book), { onFocus: true })

  // The response also counts when the child has gone on to a practice meanwhile.
  useEffect(() => {
    if (medal?.name) setName(medal.name)
    if (!medal?.process) return
    store.dispatch(setProcessInfo(medal.process))
    knownBook = medal.bookName
  }, [medal])

  return { show: name !== '', text: name, onBcakdropPress: () => setName('') }
}
