import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { type GradePosition, homeApi, userApi } from '@/core/api'
import { computeGradeAndUpdown } from '@/core/format'
import { selectProcessInfo, selectUserInfo, setProcessInfo, store, useAppSelector } from '@/core/store'
import { takeAnswer } from '@/core/takeAnswer'
import { isPromoted, percentDone, processOf } from './rules'

/** The medal that the child has reached in this book, and what is to be known of it for the next time. */
async function checkMedal(book: GradePosition) {
  const { practiceinfo, expandinfo } = (await homeApi.getExerciseInfoSummary(book)).data
  const points = {
    finished: practiceinfo.finish_num + expandinfo.finish_num,
    all: practiceinfo.zsd_num + expandinfo.zsd_num,
  }
  const medal = await homeApi.getSpecialMedalInfo({ percentage: percentDone(points), dontNeedAuth: true })
  const isNew = isPromoted(selectProcessInfo(store.getState()), medal, points)
  const ranks = await userApi.getMedalRankList().then(
    (answer) => answer.medal_rank_list,
    () => undefined,
  )
  return { name: isNew ? medal.name : '', process: ranks && processOf(medal, ranks, points) }
}

/** Each time that the map shows, looks whether the child has risen to another medal. */
export function useNewMedal() {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const [name, setName] = useState('')

  useFocusEffect(
    useCallback(
      () =>
        takeAnswer(checkMedal({ ...computeGradeAndUpdown(term), publisher }), ({ name, process }) => {
          if (name) setName(name)
          if (process) store.dispatch(setProcessInfo(process))
        }),
      [term, publisher],
    ),
  )

  return { show: name !== '', text: name, onBcakdropPress: () => setName('') }
}
