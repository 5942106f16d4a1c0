import { useEffect, useState } from 'react'
import { useRequest } from '@/core/api/useRequest'
import { fetchEditions, fetchGrades, firstEdition, gradeOptions, hasChosen } from '@/core/learning/studyLevel'
import { useBook } from '@/core/learning/useBook'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'

export const useEditions = () => useRequest(['editions'], fetchEditions)
export const useGrades = (publisher: number) => useRequest(['grades', publisher], () => fetchGrades(publisher))

/** `grade` counts the school years from 1, `half` is 1 or 2; what is left out is not chosen yet. */
type Choice = { role?: number; publisher?: number; grade?: number; half?: number }

/**
 * The study level that a pop-up lets its user choose. What the account has is chosen already, where the phone knows of
 * an earlier choice and the server still offers it; what the user picks stays, whatever arrives later.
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
    /** Something that could be chosen isn't there: it is still coming, or `loadAgain` may bring it. */
    isMissing: editions.hasFailed || offeredGrades.length === 0,
    isLoading: editions.isFetching || grades.isFetching,
    failure: grades.error ?? editions.error,
    loadAgain: () => {
      editions.reload()
      grades.reload()
    },
  }
}
