import { useState } from 'react'
import { track } from '@/analytics/events'
import { useAction } from '@/core/actions/useAction'
import { type TaskRecord, TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { entryNavigateFn, navigate, setParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { isTappingOnAfterClaim, noteClaim } from '@/core/rewards/claimTaps'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, selectIsVipDb, useAppSelector } from '@/core/store'
import { confirmDoubleStars, useMembership } from '@/core/user/useIsMember'
import den from '@/pages/assets/den.wav'
import { soundOf } from '@/platform/sound'
import { buttonStateOf } from './rules'

let playDen: (() => void) | undefined
function playRewardSound() {
  playDen ??= soundOf(den)
  playDen()
}

/** What differs between the task list and the task centre. */
type Host = {
  page?: string
  /** `来源` of the screens that tasks open. */
  source: string
  /** Called first on each press of a logged-in user. */
  onPress: () => void
  claim: (isDouble: boolean) => Promise<unknown>
  /** Takes the place of a clock-in task's entry. */
  onClockIn?: () => void
}

/** On every open screen: the one that asked may have been left. */
const reloadTasks = () => refetch(taskApi.getTaskList)

/** The button of a task's row. */
export function useTaskButton(task: TaskRecord, { page = '任务中心', ...host }: Host) {
  const isLogin = useAppSelector(selectIsLogin)
  const isDouble = useMembership(selectIsVipDb)
  const { id, template_id, url, status } = task
  /** The record whose reward has come. The list may fail to load again, and brings a new record when it does load. */
  const [claimed, setClaimed] = useState<TaskRecord>()
  const state = task === claimed ? 'claimed' : buttonStateOf(status)

  const reward = useAction((isDoubled: boolean) => host.claim(isDoubled), {
    name: `taskReward ${id}`,
    grants: 'stars',
    reload: [reloadTasks],
    onGranted: () => {
      setClaimed(task)
      track(`状态_${page}页_领取奖励成功`, { 任务类型: task.type_name, 任务名称: task.name })
    },
    onDone: (_, isDoubled) => {
      noteClaim()
      ToastCustom(isDoubled ? 'vip双倍星光值领取成功' : '领取成功', 2000)
      playRewardSound()
    },
  })
  const questionnaire = useAction(
    () => taskApi.updateTaskStatusByTaskId({ tasking_id: id, tasking_status: TaskStatus.done }),
    { reload: [reloadTasks], onDone: () => navigate('webContentForNotice', { url }) },
  )

  const go = () => {
    if (!url) {
      if (template_id !== TaskTemplateId.newbieGuidePractised) return
      navigate('webContent', { zsd: '新手引导', practisetype: 0, publisher: 1, from: '星光任务' })
    } else if (template_id === TaskTemplateId.questionnaireOpened) {
      track('问卷调查', { 来源: '星光任务' })
      questionnaire.run()
    } else if (template_id === TaskTemplateId.clockedIn && host.onClockIn) host.onClockIn()
    else entryNavigateFn(url, { setParams }, { 来源: host.source })
  }

  const claim = async () => {
    const isDoubled = await confirmDoubleStars()
    if (isDoubled || (state === 'done' && isDoubled === false)) reward.run(isDoubled)
  }

  const press = () => {
    if (!isLogin) return goLogin(page === '星光中心' ? '星光中心页去完成按钮' : '任务中心页去完成按钮')
    if (state === 'open' && isTappingOnAfterClaim()) return
    host.onPress()
    if (state === 'open') return go()
    if (state === 'claimed') return
    noteClaim()
    claim()
  }

  return { state, press, isBusy: reward.isBusy || questionnaire.isBusy, stars: task.task_stars * (isDouble ? 2 : 1) }
}
