/*
 * Draws the row above a notebook's list, with a button for the month and a tab for each status. It
 * keeps no state: the parent passes the current month and status and learns of taps through the
 * two callbacks, so a tab looks selected only once the parent has changed `status`.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { Status } from './rules'

/**
 * Looked up by status, so a new status needs a label here.
 */
const NAMES = { all: '全部', conquered: '已攻克', leftOver: '遗留错题' }

type Props = {
  monthText: string
  tabs: Status[]
  status: Status
  onMonthPress: () => void
  onStatus: (status: Status) => void
}

/**
 * Tabs appear in the order of `tabs`. `hitSlop` lets taps count slightly above and below a tab,
 * which is much lower than the row.
 */
export const FilterRow = ({ monthText, tabs, status, onMonthPress, onStatus }: Props) => (
  <View style={s.row}>
    <Pressable role="button" onPress={onMonthPress} style={s.month}>
      <Text style={s.monthText}>{monthText}</Text>
      <LineIcon of={ChevronDown} size={28} color={colors.textSecondary} />
    </Pressable>
    <View role="tablist" style={s.tabs}>
      {tabs.map((tab) => (
        <Pressable
          key={tab}
          role="tab"
          aria-selected={tab === status}
          hitSlop={{ top: 12, bottom: 12 }}
          onPress={() => onStatus(tab)}
          style={[s.tab, tab === status && s.selected]}
        >
          <Text style={[s.tabText, tab === status && s.selectedText]}>{NAMES[tab]}</Text>
        </Pressable>
      ))}
    </View>
  </View>
)

/**
 * Three tabs of 138 take 414 of the 424 units, and `space-between` splits the other 10 into two
 * gaps of 5. A fourth tab needs a wider bar or narrower tabs. The radius of 28 is half the tab's
 * height, which makes its ends round.
 */
const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 104,
    paddingHorizontal: 28,
  },
  month: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 88 },
  monthText: { fontSize: 26, fontWeight: 'bold', color: colors.text },
  tabs: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: 424,
    borderRadius: 28,
    backgroundColor: colors.greyPale,
  },
  tab: { alignItems: 'center', justifyContent: 'center', width: 138, height: 56, borderRadius: 28 },
  selected: { backgroundColor: '#4B90F9' },
  tabText: { fontSize: 26, color: colors.textSecondary },
  selectedText: { fontWeight: 'bold', color: colors.white },
})
