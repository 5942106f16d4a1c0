/*
 * Shows the units of the sync course as a timeline, with a header that switches between them
 * through a drop-down menu. The loaded tree feeds `useUnitList`, whose shown unit goes to the
 * header, the menu and the timeline alike. The page itself keeps just the open state of the menu.
 * It also reports the visit, the time spent and the loading time.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSensorsEnterPage, useSensorsPageTime, useZhugeEnterPage } from '@/analytics/pageHooks'
import { sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { useNewAtVisit } from '@/core/api/useFirstOfVisit'
import { navigate } from '@/core/navigation'
import { whenIdle } from '@/core/navigation/whenIdle'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { trackClick, trackUnitChooser } from '../trackClick'
import { UnitSwitchHeader } from '../UnitSwitchHeader'
import { hasNoUnits, NO_UNITS, useTree } from '../useTree'
import { trackListPress, useUnitList } from '../useUnitList'
import { learnLabel } from './rules'
import { Timeline } from './Timeline'
import { UnitMenu } from './UnitMenu'

const PAGE = '同步学列表页'
/** The menu shows the new selection for so many ms before it closes. */
const MENU_STAYS = 300

export default function SyncLearn() {
  const tree = useTree(1)
  const list = useUnitList(tree.data)
  const { units, unit, unitIndex, lastIndex } = list
  // The menu also needs a non-empty list, so a switch pressed before the units arrive takes effect
  // when they do.
  const [isChoosing, setIsChoosing] = useState(false)

  // The place is passed explicitly here, so a `lastIndex` of 0 looks up name 1 even while the
  // units are missing.
  const lastUnitName = learnLabel(units[lastIndex], lastIndex + 1)
  useSensorsEnterPage('sync_ENTER', { unit_name: lastUnitName })
  useSensorsPageTime('sync_STAY')
  useZhugeEnterPage('同步学-进入列表', { 同步学单元: lastUnitName })
  useEffect(() => sensorsTrackStart('sync_LOADTIME'), [])
  // Ends the timing that the effect above starts, once `list.visit` is set and the app is idle.
  useEffect(() => list.visit && whenIdle(() => sensorsTrackEnd('sync_LOADTIME')), [list.visit])

  // The unit changes at once and the menu closes later, so the open menu can move its mark to the
  // pressed row first.
  const choose = (index: number) => {
    trackClick('同步列表页_单元切换')
    list.showUnit(index)
    setTimeout(() => setIsChoosing(false), MENU_STAYS)
    trackListPress('切换单元', { 目标单元: units[index]?.number })
  }

  return (
    <Screen
      edges={['top']}
      backgroundColor="#F7F7F7"
      backdrop={<View style={[s.sky, gradient('#CFEDFF, #F7F7F7')]} />}
      overlay={
        <UnitMenu
          isVisible={isChoosing && units.length > 0}
          units={units}
          selected={unitIndex}
          onChoose={choose}
          onClose={() => setIsChoosing(false)}
        />
      }
    >
      <UnitSwitchHeader
        text={unit?.name}
        from={PAGE}
        leftBtnBg={s.back}
        handleBack={() => navigate('index', { 来源: PAGE })}
        label={unit && learnLabel(unit)}
        onSwitch={() => {
          trackUnitChooser()
          setIsChoosing(true)
        }}
      />
      <View style={s.body}>
        <LoadState request={useNewAtVisit(tree)} isEmpty={hasNoUnits} empty={NO_UNITS}>
          {() => unit && <Timeline list={list} unit={unit} />}
        </LoadState>
      </View>
    </Screen>
  )
}

const s = sheet({
  sky: { height: 600 },
  back: { borderRadius: 40, backgroundColor: '#FFFFFF80' },
  body: { flex: 1 },
})
