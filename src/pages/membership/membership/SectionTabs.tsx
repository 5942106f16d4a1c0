/*
 * Draws the tab bar for the sections of the membership page. It keeps no state: the parent
 * supplies the active index and handles presses.
 */
import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { SECTION_NAMES } from './rules'

/**
 * The index in SECTION_NAMES is the section number that the offset rules work with, so the order
 * of the names matters.
 */
export const SectionTabs = ({ active, onPress }: { active: number; onPress: (section: number) => void }) => (
  <View role="tablist" style={s.bar}>
    {SECTION_NAMES.map((name, section) => (
      <Pressable
        key={name}
        role="tab"
        aria-selected={section === active}
        onPress={() => onPress(section)}
        style={s.tab}
      >
        <Text style={[s.name, section === active && s.activeName]}>{name}</Text>
        {section === active && <View style={s.underline} />}
      </Pressable>
    ))}
  </View>
)

/**
 * The underline is positioned absolutely, so it does not shift the name when it appears.
 */
const s = sheet({
  bar: { flexDirection: 'row', paddingHorizontal: SIDE_SPACE, backgroundColor: colors.white },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 96 },
  name: { fontSize: 30, color: colors.textSecondary },
  activeName: { fontWeight: 'bold', color: colors.text },
  underline: { position: 'absolute', bottom: 12, width: 100, height: 7, borderRadius: 4, backgroundColor: colors.text },
})
