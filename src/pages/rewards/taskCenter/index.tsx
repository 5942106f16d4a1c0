/*
 * Shows the user's tasks in grouped cards on a night-sky screen. The tasks come from the shared
 * hook, are ordered by weight and then split by type, so the weight order survives within each
 * card while the cards follow the type number. Unlike the tabbed list, this page does not filter
 * by template or weight.
 */
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import planet from '@lobehub/fluent-emoji-3d/assets/1fa90.webp'
import { Image } from 'expo-image'
import { ScrollView, StyleSheet, View } from 'react-native'
import { track } from '@/analytics/events'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { taskApi } from '@/core/api'
import { useFocusedEffect } from '@/core/navigation'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { byWeight, groupsOf } from '../tasks/rules'
import { useTasks } from '../tasks/useTasks'
import nightSky from './nightSky.svg'
import { TaskGroupCard } from './TaskGroupCard'

export default function TaskCenterPage() {
  const request = useTasks()
  // Runs on focus. The ticket request is a side report whose failure is ignored, so the page does
  // not depend on it.
  useFocusedEffect(() => {
    track('进入_任务中心页')
    taskApi.postTicketTask().catch(() => {})
  }, [])

  return (
    <Screen
      tone="dark"
      header={{ title: '任务中心', isCenter: true }}
      backgroundColor="#2B2470"
      backdrop={<Image source={nightSky} style={StyleSheet.absoluteFill} />}
    >
      <LoadState request={request} tone="dark">
        {(tasks) => (
          <ScrollView contentContainerStyle={s.content}>
            <View style={s.scene}>
              <Image source={planet} style={s.toy} />
              <Mascot mood="cheering" size={190} />
              <Image source={rocket} style={s.toy} />
            </View>
            {groupsOf(byWeight(tasks)).map((group) => (
              <TaskGroupCard key={group.type} taskType={group.tasks[0]?.type_name ?? ''} taskList={group.tasks} />
            ))}
          </ScrollView>
        )}
      </LoadState>
    </Screen>
  )
}

/**
 * The scene's bottom margin of -40 outweighs the gap of 32, so the first card slides 8 over the
 * scene.
 */
const s = sheet({
  content: { gap: 32, paddingHorizontal: SIDE_SPACE, paddingBottom: 64 },
  scene: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', marginBottom: -40 },
  toy: { width: 120, height: 120 },
})
