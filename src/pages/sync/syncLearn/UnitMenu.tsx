/*
 * Draws a panel of unit rows over the page and reports the index of a pressed row through
 * `onChoose`. It holds no state: the parent supplies the units, the selected index and the
 * visibility, and decides when the panel closes. A press outside the panel goes to `onClose`,
 * while a press on a row leaves the panel open until the parent hides it.
 */
import Check from 'lucide-react-native/icons/check'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { FullScreenOverlay } from '@/components/ui/dialogs/FullScreenOverlay'
import { LineIcon } from '@/components/ui/LineIcon'
import type { SyncUnit } from '@/core/api'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { learnLabel } from './rules'

type Props = {
  isVisible: boolean
  units: SyncUnit[]
  /**
   * An index into `units`, not a unit's number. An index outside the list marks no row.
   */
  selected: number
  onChoose: (index: number) => void
  onClose: () => void
}

/** The units, dropping down from the header's switch. */
export function UnitMenu({ isVisible, units, selected, onChoose, onClose }: Props) {
  // The panel hangs below the system bar's inset, which is known at render time, so `top` can't
  // live in the sheet.
  const { top } = useScreenInsets()
  return (
    <FullScreenOverlay isVisible={isVisible} backgroundColor="transparent" onBackdropPress={onClose}>
      <View role="menu" style={[s.panel, { top: top + scaleSize(100) }]}>
        <ScrollView showsVerticalScrollIndicator={false}>
          {units.map((unit, index) => (
            <Pressable key={unit.number} role="menuitem" onPress={() => onChoose(index)} style={s.row}>
              <View style={[s.underline, index === selected && s.selectedUnderline]}>
                <Text style={[s.label, index === selected && s.selectedLabel]}>{learnLabel(unit)}</Text>
              </View>
              {index === selected && <LineIcon of={Check} size={36} strokeWidth={3} color={colors.primary} />}
            </Pressable>
          ))}
        </ScrollView>
      </View>
    </FullScreenOverlay>
  )
}

/**
 * The unselected underline has the same width in a transparent colour, so a label doesn't shift
 * when its row is selected.
 */
const s = sheet({
  panel: {
    position: 'absolute',
    right: SIDE_SPACE,
    width: 300,
    maxHeight: '66%',
    paddingVertical: 12,
    borderRadius: 28,
    backgroundColor: colors.card,
    boxShadow: '0 4px 16px #00000033',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 88,
    paddingHorizontal: 32,
  },
  underline: { borderBottomWidth: 4, borderColor: 'transparent' },
  selectedUnderline: { borderColor: colors.primary },
  label: { fontSize: 30, color: colors.textHint },
  selectedLabel: { fontWeight: 'bold', color: '#000000' },
})
