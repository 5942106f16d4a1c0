import { useAction } from '@/core/actions/useAction'
import { userApi } from '@/core/api'
import { rememberChoice } from '@/core/learning/studyLevel'
import { ToastCustom } from '@/core/ports/toast'
import { replaceLevel } from '@/core/user/levelOrder'
import { withdraw } from '@/core/user/outbox'
import { refreshAccount } from '@/core/user/userLoader'

type StudyLevel = { publisher: number; term: number; role: number }

const saveLevel = (level: StudyLevel) =>
  replaceLevel(
    () => userApi.updateStudyInfo({ ...level, study_unit_num: 1 }),
    () => withdraw('studyLevel'),
  )

/**
 * Saves the study level to the account. `onSaved` closes the picker, which stays open after a failure. A picker that
 * outlives its closing passes `isShown`, so that a late response doesn't close it when it is open again.
 */
export const useLevelSave = (onSaved: () => void, isShown?: boolean) =>
  useAction(saveLevel, {
    reload: [refreshAccount],
    choice: isShown,
    onGranted: rememberChoice,
    onDone: onSaved,
    onRefused: () => ToastCustom('修改年级信息出了点问题，请稍后再试哦！', 2000),
  })
