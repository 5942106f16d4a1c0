import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { queryClient } from '@/core/api/cache'
import { fetchEditions, fetchGrades, firstEdition, gradeOptions, hasChosen } from '@/core/learning/studyLevel'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** What `load` brings, asked for anew each time that a pop-up opens. */
export const useFresh = <Answer>(key: unknown[], load: () => Promise<Answer>) =>
  useQuery({ queryKey: key, queryFn: () => load(), gcTime: 0 }, queryClient)

export const useEditions = () => useFresh(['study level', 'editions'], fetchEditions)
export const useGrades = (publisher: number) =>
  useFresh(['study level', 'grades', publisher], () => fetchGrades(publisher))

/** `grade` counts the school years from 1, `half` is 1 or 2; what is left out is not chosen yet. */
type Choice = { role?: number; publisher?: number; grade?: number; half?: number }

/**
 * The study level that a pop-up lets its user choose. What the account has is chosen already, where the phone knows of
 * an earlier choice and the server still offers it; what the user picks stays, whatever arrives later.
 */
export function useStudyLevel() {
  const isLogin = useAppSelector(selectIsLogin)
  const { role, publisher, term } = useAppSelector(selectUserInfo)
  const [wasChosen, setWasChosen] = useState(false)
  const [picked, setPicked] = useState<Choice>({})
  const editions = useEditions()
  const grades = useGrades(publisher)

  useEffect(() => {
    setPicked({})
    hasChosen().then(setWasChosen)
  }, [isLogin])

  const ofAccount = (): Choice => {
    const { grade, updown } = computeGradeAndUpdown(term)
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
    isMissing: editions.isError || offeredGrades.length === 0,
    isLoading: editions.isFetching || grades.isFetching,
    /** Of the last loading, the latest one last. */
    failures: [editions, grades]
      .sort((one, other) => one.errorUpdatedAt - other.errorUpdatedAt)
      .flatMap(({ error }) => error ?? []),
    loadAgain: () => {
      editions.refetch()
      grades.refetch()
    },
  }
}
