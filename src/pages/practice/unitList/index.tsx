import { useNavigation } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { Image } from 'expo-image'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import type { UnitProgress } from '@/core/api'
import {
  selectLastStudyInfo,
  selectPractiseListStatus,
  selectVipTime,
  setKnowledgeList,
  setLastStudyInfo,
  setPractiseListStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import discover from '../../assets/discover.svg'
import { UnlockPrompt, useUnlocking } from '../UnlockPrompt'
import { useTermProgress } from '../useTermProgress'
import { isLocked, PATH_WIDTH, ROW } from './rules'
import { SnakePath } from './SnakePath'
import { UnitRing } from './UnitRing'

export default function UnitListPage() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<StackNavigationProp<Record<string, object>>>()
  const { top } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0
  const isMember = useAppSelector(selectVipTime) > 0
  const isGuided = useAppSelector(selectPractiseListStatus)
  const last = useAppSelector(selectLastStudyInfo)
  const { units, isLoading } = useTermProgress((lastStudy) => dispatch(setLastStudyInfo(lastStudy)))
  const { unlock, prompt } = useUnlocking('巩固上锁单元')
  const rows = Math.ceil(units.length / 2)

  const open = ({ unitid, zsds }: UnitProgress) => {
    dispatch(setKnowledgeList(zsds))
    navigation.navigate('knowledgeMap', { unitid })
  }

  return (
    <StatusBarLayout translucent barStyle="light-content">
      <Image source={discover} contentPosition="top" style={StyleSheet.absoluteFill} />
      <View style={[s.page, { paddingTop: top, paddingBottom: softBar }]}>
        <View style={s.header}>
          <HeaderBar
            noNeedPadding
            showStar
            guideShow={isGuided}
            starHandle={() => dispatch(setPractiseListStatus(false))}
          />
        </View>
        {isLoading ? (
          <ActivityIndicator accessibilityLabel="加载中" size="large" color="#FFFFFF" style={s.spinner} />
        ) : (
          <ScrollView showsVerticalScrollIndicator={false}>
            <View style={[s.path, { height: scaleSize(rows * ROW) }]}>
              <SnakePath rows={rows} />
              {units.map((unit, index) => (
                <UnitRing
                  key={unit.unitid}
                  unit={unit}
                  index={index}
                  isLocked={isLocked(index, isMember)}
                  isLast={unit.unitid === last.unitid}
                  onPress={isLocked(index, isMember) ? unlock : () => open(unit)}
                />
              ))}
            </View>
          </ScrollView>
        )}
      </View>
      <UnlockPrompt {...prompt} from="课后检测单元列表页" />
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { flex: 1 },
  header: { zIndex: 1, paddingHorizontal: hd(30, 180) },
  spinner: { marginTop: 100 },
  path: { alignSelf: 'center', width: PATH_WIDTH },
})
