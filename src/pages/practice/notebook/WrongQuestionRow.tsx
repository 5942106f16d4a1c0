import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { Row } from './rules'

/** In layout units, with the gap to the next row. */
export const ROW_HEIGHT = scaleSize(hd(250, 190))

export function WrongQuestionRow({ row, position }: { row: Row; position: number }) {
  const { title, time, grade, half, isConquered, action, target } = row
  const backgroundColor = isConquered ? '#35D174' : '#FF9446'
  return (
    <View style={[s.slot, { height: ROW_HEIGHT }]}>
      <View style={s.card}>
        <View style={s.line}>
          <Text style={s.position}>{String(position).padStart(3, '0')}</Text>
          <Text style={s.time}>{time}</Text>
          {grade !== '' && <Text style={s.chip}>{grade}</Text>}
          {half !== '' && <Text style={s.chip}>{half}</Text>}
        </View>
        <View style={[s.line, s.main]}>
          <Image source={memo} style={s.icon} />
          <Text numberOfLines={1} style={s.title}>
            {title}
          </Text>
          {isConquered && <Image source={medal} accessibilityLabel="已攻克" style={s.badge} />}
          <Pressable
            role="button"
            onPress={() => navigate(target.name, { ...target.params })}
            style={({ pressed }) => [s.action, { backgroundColor }, pressed && s.pressed]}
          >
            <Text style={s.actionText}>{action}</Text>
          </Pressable>
        </View>
      </View>
    </View>
  )
}

const s = sheet({
  slot: { justifyContent: 'center', paddingHorizontal: 32 },
  card: {
    height: hd(220, 160),
    paddingTop: hd(24, 14),
    paddingRight: 24,
    borderRadius: 20,
    backgroundColor: colors.card,
    boxShadow: '0 1px 8px rgba(60, 90, 150, 0.16)',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  main: { flex: 1, paddingLeft: 24 },
  position: {
    paddingHorizontal: 20,
    borderTopRightRadius: 22,
    borderBottomRightRadius: 22,
    overflow: 'hidden',
    fontSize: 26,
    lineHeight: 44,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#4B90F9',
  },
  time: { flex: 1, fontSize: 24, color: colors.textSecondary },
  chip: {
    paddingHorizontal: 12,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 40,
    color: colors.textSecondary,
    backgroundColor: colors.greyPale,
  },
  icon: { width: 52, height: 52 },
  title: { flex: 1, fontSize: 30, fontWeight: 'bold', color: colors.text },
  badge: { width: 60, height: 60 },
  action: { alignItems: 'center', justifyContent: 'center', width: 144, height: 72, borderRadius: 36 },
  pressed: { opacity: 0.7 },
  actionText: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
