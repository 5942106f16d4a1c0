import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { type GradePosition, homeApi, userApi } from '@/core/api'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { currentSession } from '@/core/session/secrets'
import { selectProcessInfo, selectUserInfo, setProcessInfo, store, useAppSelector } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { takeAnswer } from '@/core/utils/takeAnswer'
import { isPromoted, percentDone, processOf } from './rules'

/** Whose medal the store knows, and from which book: it says nothing of another child or another book. */
let knownOf = ''

/** The medal that the child has reached in this book, and what is to be known of it for the next time. */
async function checkMedal(book: GradePosition) {
  const owner = [currentSession(), ...Object.values(book)].join(' ')
  const { practiceinfo, expandinfo } = (await homeApi.getExerciseInfoSummary(book)).data
  const points = {
    finished: practiceinfo.finish_num + expandinfo.finish_num,
    all: practiceinfo.zsd_num + expandinfo.zsd_num,
  }
  const medal = await homeApi.getSpecialMedalInfo({ percentage: percentDone(points), dontNeedAuth: true })
  const isNew = owner === knownOf && isPromoted(selectProcessInfo(store.getState()), medal, points)
  const ranks = await userApi.getMedalRankList().then(
    (answer) => answer.medal_rank_list,
    () => undefined,
  )
  return { owner, name: isNew ? medal.name : '', process: ranks && processOf(medal, ranks, points) }
}

/** Each time that the map shows, looks whether the child has risen to another medal. */
export function useNewMedal() {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const isOnTop = useIsFocused()
  const [visit, setVisit] = useState(0)
  const [name, setName] = useState('')

  useFocusedEffect(() => setVisit((last) => last + 1), [])

  // The answer also counts when the child has gone on to a practice meanwhile.
  useEffect(() => {
    if (visit === 0) return
    return takeAnswer(checkMedal({ ...computeGradeAndUpdown(term), publisher }), ({ owner, name, process }) => {
      if (name) setName(name)
      if (!process) return
      store.dispatch(setProcessInfo(process))
      knownOf = owner
    })
  }, [visit, term, publisher])

  return { show: isOnTop && name !== '', text: name, onBcakdropPress: () => setName('') }
}
