import ChevronRight from 'lucide-react-native/icons/chevron-right'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

// The sync results look like a ticket: two cards with a perforation between them.

export const TicketCard = ({ children }: { children: ReactNode }) => <View style={s.card}>{children}</View>

const HOLES = Array.from({ length: hd(9, 18) }, (_, index) => index)

/** `color` is that of the page behind the cards. */
export const Perforation = ({ color }: { color: string }) => (
  <View style={s.holes}>
    {HOLES.map((hole) => (
      <View key={hole} style={[s.hole, { backgroundColor: color }]} />
    ))}
  </View>
)

/** Captioned figures side by side, with short lines between them. */
export const TicketFigures = ({ figures }: { figures: [caption: string, value: ReactNode][] }) => (
  <View style={s.figures}>
    {figures.map(([caption, value], index) => (
      <View key={caption} style={s.figure}>
        {index > 0 && <View style={s.divider} />}
        <View style={s.valueBox}>{typeof value === 'string' ? <Text style={s.value}>{value}</Text> : value}</View>
        <Text style={s.caption}>{caption}</Text>
      </View>
    ))}
  </View>
)

export const NotebookHead = ({ title, hint, onPress }: { title: string; hint?: string; onPress: () => void }) => (
  <View style={s.head}>
    <Text role="heading" style={s.title}>
      {title}
    </Text>
    <Text style={s.hint}>{hint}</Text>
    <Pressable role="link" onPress={() => onPress()} hitSlop={scaleSize(24)} style={s.link}>
      <Text style={s.linkText}>错题本</Text>
      <LineIcon of={ChevronRight} size={32} color="#0077CC" />
    </Pressable>
  </View>
)

const s = sheet({
  card: { marginHorizontal: SIDE_SPACE, padding: 32, borderRadius: 36, backgroundColor: colors.card },
  holes: {
    zIndex: 1,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    marginVertical: -7,
    marginHorizontal: SIDE_SPACE + 16,
  },
  hole: { width: 20, height: 20, borderRadius: 10 },
  figures: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center', gap: 4 },
  divider: { position: 'absolute', top: 24, left: 0, width: 2, height: 60, backgroundColor: '#E4E8F0' },
  valueBox: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 76 },
  value: { fontSize: 44, fontWeight: 'bold', color: colors.text },
  caption: { fontSize: 24, color: colors.textSecondary },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { fontSize: 34, fontWeight: 'bold', color: colors.text },
  hint: { flex: 1, fontSize: 24, color: colors.textSecondary },
  link: { flexDirection: 'row', alignItems: 'center', height: 64 },
  linkText: { fontSize: 28, fontWeight: 'bold', color: '#0077CC' },
})
