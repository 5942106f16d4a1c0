import { useEffect, useState } from 'react'
import { userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { fetchEditions, fetchGrades, firstEdition, gradeOptions, hasChosen } from '@/core/learning/studyLevel'
import { useBook } from '@/core/learning/useBook'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'

export const useEditions = () => useRequest([userApi.getPublisherList], fetchEditions)
export const useGrades = (publisher: number) =>
  useRequest([userApi.getTermList, publisher], () => fetchGrades(publisher))

/** `grade` is the school year from 1, `half` is 1 or 2. A missing field is not chosen yet. */
type Choice = { role?: number; publisher?: number; grade?: number; half?: number }

/**
 * State of a study level picker. The account's level is preselected if this device has recorded an earlier choice and
 * the server still offers it. Late responses never overwrite what the user has picked.
 */
export function useStudyLevel() {
  const isLogin = useAppSelector(selectIsLogin)
  const { role } = useAppSelector(selectUserInfo)
  const { publisher, grade, updown } = useBook()
  const [wasChosen, setWasChosen] = useState(false)
  const [picked, setPicked] = useState<Choice>({})
  const editions = useEditions()
  const grades = useGrades(publisher)

  useEffect(() => {
    setPicked({})
    hasChosen().then(setWasChosen)
  }, [isLogin])

  const ofAccount = (): Choice => {
    return {
      role,
      publisher: editions.data && publisher,
      grade: grades.data?.find((offered) => offered === grade),
      half: grades.data && updown,
    }
  }
  const choice = { ...(wasChosen && ofAccount()), ...picked }
  const offeredGrades = gradeOptions(grades.data ?? [])

  return {
    choice,
    pick: (pick: Choice) => setPicked((earlier) => ({ ...earlier, ...pick })),
    /** Whether this phone knows of an earlier choice. */
    wasChosen,
    editions: editions.data ?? firstEdition,
    grades: offeredGrades,
    /** Options are missing: they are still loading, or `loadAgain` can retry them. */
    isMissing: (editions.hasFailed && !editions.data) || offeredGrades.length === 0,
    isLoading: editions.isFetching || grades.isFetching,
    failure: grades.error ?? editions.error,
    loadAgain: () => {
      editions.reload()
      grades.reload()
    },
  }
}
