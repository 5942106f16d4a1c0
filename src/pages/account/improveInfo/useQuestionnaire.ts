import { useEffect, useRef, useState } from 'react'
import { track } from '@/analytics/events'
import { minutes } from '@/analytics/pageHooks'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { useCountdown } from '@/components/hooks/useCountdown'
import { useEditions, useGrades } from '@/components/study-level/useStudyLevel'
import { userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import {
  firstEdition,
  gradeName,
  gradeOptions,
  type Option,
  PARENT,
  publisherMap,
  type Role,
  rememberChoice,
  roleName,
  STUDENT,
} from '@/core/learning/studyLevel'
import { entryNavigateFn, setParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { useAppDispatch } from '@/core/store'
import { deliver, withdraw } from '@/core/user/outbox'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { ANY_EDITION, interestsFor, MOST_TAGS, taughtAs, toggled } from './rules'

const SECONDS = 5
const LAST_STEP = 4

const click = (properties: Record<string, string>) => sensorsTrack('login_improveinfo_CLICK', properties)

/** The option lists, and a retry for those that failed to load. */
function useOffers(role: Role | undefined) {
  const editions = useEditions()
  // The grade is asked before the edition, so those of the first edition are offered.
  const grades = useGrades(1)
  const interests = useRequest([userApi.getInterstTags], () => userApi.getInterstTags())
  const { question, interest_tags: tags } = interestsFor(role, interests.data)
  return {
    grades: gradeOptions(grades.data ?? []),
    editions: editions.data ? [...editions.data, ANY_EDITION] : firstEdition,
    question,
    tags,
    isLoading: grades.isFetching || interests.isFetching,
    loadAgain: () => {
      for (const list of [editions, grades, interests]) list.reload()
    },
  }
}

export function useQuestionnaire(onSuccess: () => void) {
  const dispatch = useAppDispatch()
  /** Start time of each step so far; going back removes the last. */
  const [began, setBegan] = useState(() => [Date.now()])
  const [role, setRole] = useState<Role>()
  const [grade, setGrade] = useState<number>()
  const [edition, setEdition] = useState<Option>()
  const [codes, setCodes] = useState<Record<Role, string[]>>({ [PARENT]: [], [STUDENT]: [] })
  const hasEnded = useRef(false)
  const offers = useOffers(role)

  const step = began.length - 1
  const chosenTags = offers.tags.filter(({ code }) => role !== undefined && codes[role].includes(code))
  const purpose = chosenTags.map(({ txt }) => txt).join(',')

  const end = () => {
    if (hasEnded.current) return
    hasEnded.current = true
    onSuccess()
    sensorsTrackEnd('login_improveinfo_STAY', { times: minutes(Date.now() - (began[0] ?? 0)) })
    entryNavigateFn('home', { setParams }, {})
  }
  const lastStepAt = began[LAST_STEP]
  const left = useCountdown(lastStepAt && lastStepAt + SECONDS * 1000, { onEnd: end })
  const seconds = step === LAST_STEP ? left / 1000 : SECONDS

  useEffect(() => {
    sensorsTrackStart('login_improveinfo_STAY')
    track('信息完善-进入')
  }, [])

  const goOn = () => setBegan([...began, Date.now()])

  return {
    ...offers,
    began,
    step,
    role,
    grade,
    edition,
    chosenTags,
    purpose,
    seconds,
    end,

    goBack() {
      if (seconds === SECONDS) setBegan(began.slice(0, -1))
    },
    chooseRole(next: Role) {
      if (next !== role) click({ role: roleName(next) })
      setRole(next)
      goOn()
    },
    chooseGrade({ value, text }: Option) {
      if (value !== grade) click({ grade: text })
      setGrade(value)
      goOn()
    },
    chooseEdition(next: Option) {
      click({ textbook_version: next.text })
      setEdition(next)
      goOn()
    },
    pressTag(code: string) {
      if (role === undefined) return
      const next = toggled(codes[role], code)
      if (next) setCodes({ ...codes, [role]: next })
      else ToastCustom(`最多选择${MOST_TAGS}个`, 2000)
    },
    confirm() {
      if (role === undefined || grade === undefined || !edition) return
      // The questionnaire goes on meanwhile. Each press sends: the answers may have changed.
      withdraw('studyLevel')
        .then(() => deliver('studyLevel', { publisher: taughtAs(edition.value), grade, role }))
        .then(({ end }) => {
          if (end === 'granted') dispatch(setUserInfoAsync())
          else if (end !== 'late') ToastCustom('提交信息时出错', 2000)
        })
      // If no interests are available, continue without one.
      const canChoose = offers.tags.length > 0 || offers.isLoading
      if (chosenTags.length === 0 && canChoose) return ToastCustom('最少选择一个哦', 2000)
      rememberChoice()
      track('信息完善-完成', {
        身份: roleName(role),
        版本: publisherMap[edition.value],
        年级: gradeName(grade),
        需求标签: purpose,
      })
      click({ purpose })
      goOn()
    },
  }
}
