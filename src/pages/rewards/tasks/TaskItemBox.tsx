/*
 * Connects one task of the tabbed list to its button and its analytics. A press is first reported,
 * then passed to the host's handler; claiming goes through its own request by task id.
 */
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { type TaskRecord, TaskStatus, taskApi } from '@/core/api'
import { settings } from '@/core/settings'
import { TaskRow } from './TaskRow'
import { useTaskButton } from './useTaskButton'

type Props = {
  task: TaskRecord
  page?: string
  showHand?: boolean
  handler?: () => void
  /** Takes the place of a clock-in task's entry. */
  customFun?: () => void
}

const DEFAULT_ICON = `${settings.resourceOrigin}/app/task-icon.png`

/**
 * A claim, at exactly done, sends the click and then a second pair of events; an open task stops
 * after the click. Note that track gets the template id, but sensorsTrack the task id.
 */
function reportPress({ id, template_id, status }: TaskRecord) {
  if (status > TaskStatus.done) return
  const button = status < TaskStatus.done ? '任务_去完成' : '任务_领取'
  track('赚奖品_赚星光界面_按钮点击', { 按钮名称: button })
  sensorsTrack('starcenter_CLICK', { btn_name: `赚星光_${button}` })
  if (status < TaskStatus.done) return
  track('赚奖品_赚奖品界面_任务完成', { 任务id: template_id })
  sensorsTrack('stastsk_finish', { task_id: id })
}

export function TaskItemBox({ task, page, showHand, handler, customFun }: Props) {
  const button = useTaskButton(task, {
    page,
    source: '任务列表',
    // The handler runs even for states that reportPress skips.
    onPress: () => {
      reportPress(task)
      handler?.()
    },
    claim: () => taskApi.getTaskAwardNew(task.id),
    onClockIn: customFun,
  })
  return <TaskRow {...button} task={task} icon={task.icon || DEFAULT_ICON} tone="light" showHand={showHand} />
}
