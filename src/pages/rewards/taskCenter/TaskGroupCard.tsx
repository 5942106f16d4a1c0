/*
 * Draws one group of tasks in the task centre, a title above a list of rows. Each row gets its own
 * button hook, which is given the analytics report and the claim request; what the hook returns is
 * spread into the shared dark row.
 */
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { type TaskRecord, TaskStatus, taskApi } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { TaskRow } from '../tasks/TaskRow'
import { useTaskButton } from '../tasks/useTaskButton'

type Props = { taskType: string; taskList: TaskRecord[] }

/** One group's card in the task centre. */
export const TaskGroupCard = ({ taskType, taskList }: Props) => (
  <View style={s.card}>
    <View style={s.titleRow}>
      <View style={s.bar} />
      <Text role="heading" style={s.title}>
        {taskType}
      </Text>
    </View>
    <View role="list">
      {taskList.map((task) => (
        <TaskItemBox key={task.id} task={task} />
      ))}
    </View>
  </View>
)

/**
 * Reports a press by status: below done as going to the task, at done as claiming. Held and
 * claimed tasks lie above done and report nothing.
 */
function reportPress({ status, type_name, name }: TaskRecord) {
  if (status > TaskStatus.done) return
  track(`点击_任务中心页_${status < TaskStatus.done ? '去完成' : '领取奖励'}`, { 任务类型: type_name, 任务名称: name })
}

function TaskItemBox({ task }: { task: TaskRecord }) {
  const button = useTaskButton(task, {
    source: '任务中心',
    onPress: () => reportPress(task),
    // The chosen function is called detached from taskApi, so neither of the two may rely on this.
    claim: (isDouble) => (isDouble ? taskApi.getVipReword : taskApi.getReword)({ task_id: task.id }),
  })
  return <TaskRow {...button} task={task} icon={task.icon} tone="dark" />
}

const s = sheet({
  card: { paddingHorizontal: 28, paddingTop: 32, paddingBottom: 12, borderRadius: 40, backgroundColor: '#1b183b' },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 14, marginBottom: 8 },
  bar: { width: 8, height: 32, borderRadius: 4, backgroundColor: colors.white },
  title: { fontSize: 34, fontWeight: 'bold', color: colors.white },
})
