/*
 * Draws a term's units as rings along a winding path and leads from a ring to the unit's knowledge
 * map, or to the unlock prompt if the ring is locked. LoadState hands over the units once the
 * progress request has them, and the rules module derives the path's height and the locks from
 * list positions. The unit studied last takes a detour through the store: the hook's callback
 * dispatches it, and the selector reads it back to mark its ring.
 */
import { useNavigation } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { Image } from 'expo-image'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import type { UnitProgress } from '@/core/api'
import type { ParamsOf } from '@/core/navigation'
import {
  selectLastStudyInfo,
  selectPractiseListStatus,
  setLastStudyInfo,
  setPractiseListStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import discover from '../../assets/discover.svg'
import { UnlockPrompt, useUnlocking } from '../UnlockPrompt'
import { useLastStudyInfo } from '../useLastStudyInfo'
import { useTermProgress } from '../useTermProgress'
import { isLocked, PATH_WIDTH, ROW, rowsOf } from './rules'
import { SnakePath } from './SnakePath'
import { UnitRing } from './UnitRing'

export default function UnitListPage() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<StackNavigationProp<{ knowledgeMap: ParamsOf<'knowledgeMap'> }>>()
  // Locks go by list index, not by unit id. For a non-member, indexes 0 to 2 open the map and
  // index 3 onwards calls unlock; units without an id still count.
  const isMember = useIsMember()
  // Stays true until the header's star handler dispatches false, which ends the guide.
  const isGuided = useAppSelector(selectPractiseListStatus)
  // The path keeps clear of the header's guide bubble, and stays where it is when the bubble goes.
  const [hasGuide] = useState(isGuided)
  const last = useAppSelector(selectLastStudyInfo)
  const progress = useTermProgress()
  const { unlock, prompt } = useUnlocking('巩固上锁单元')
  useLastStudyInfo((lastStudy) => dispatch(setLastStudyInfo(lastStudy)))

  const open = ({ unitid }: UnitProgress) => navigation.navigate('knowledgeMap', { unitid })

  return (
    <Screen
      tone="dark"
      header={{ showStar: true, guideShow: isGuided, starHandle: () => dispatch(setPractiseListStatus(false)) }}
      backdrop={<Image source={discover} contentPosition="bottom" style={StyleSheet.absoluteFill} />}
    >
      <LoadState request={progress} tone="dark" empty="暂无练习">
        {(units) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={hasGuide && s.belowGuide}>
            <View style={[s.path, { height: scaleSize(rowsOf(units) * ROW) }]}>
              <SnakePath rows={rowsOf(units)} />
              {/* A unit without an id leaves its place on the path empty. */}
              {units.map(
                (unit, index) =>
                  Boolean(unit.unitid) && (
                    <UnitRing
                      key={unit.unitid}
                      unit={unit}
                      index={index}
                      isLocked={isLocked(index, isMember)}
                      isLast={unit.unitid === last.unitid}
                      onPress={isLocked(index, isMember) ? unlock : () => open(unit)}
                    />
                  ),
              )}
            </View>
          </ScrollView>
        )}
      </LoadState>
      <UnlockPrompt {...prompt} from="课后检测单元列表页" />
    </Screen>
  )
}

/**
 * The path's height is set inline because it grows with the list: five units need three rows, so 3
 * * 320 = 960 design units.
 */
const s = sheet({
  path: { alignSelf: 'center', width: PATH_WIDTH },
  belowGuide: { paddingTop: hd(84, 0) },
})
