import { StyleSheet, View } from 'react-native'
import { useScreenInsets, useTabBarHeight } from '@/components/hooks/systemBars'
import { Screen } from '@/components/ui/layout/Screen'
import type { TabKey } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { gradient } from '@/platform/gradient'
import { StarLightCenter } from './StarLightCenter'

type Props = {
  /** The root tab that is showing. Opened as a route, the page gets none and always counts as showing. */
  activePageKey?: TabKey
  /** "taskList" opens the folder with the tasks. */
  desc?: string
}

const ground = gradient('#FFE27A, #FFB92E 25%, #FFFFFF 60%')

export default function StarLightCenterPage({ activePageKey, desc }: Props) {
  const { top } = useScreenInsets()
  const tabBar = useTabBarHeight()

  if (activePageKey === undefined) {
    return (
      <Screen
        header={{ title: '星光中心', isCenter: true }}
        backdrop={<View style={[StyleSheet.absoluteFill, ground]} />}
      >
        <StarLightCenter activePageKey="StarCenter" />
      </Screen>
    )
  }
  return (
    <View style={[ground, { flex: 1, paddingTop: top + scaleSize(40), paddingBottom: tabBar }]}>
      <StarLightCenter activePageKey={activePageKey} desc={desc} />
    </View>
  )
}
