/*
 * Draws one notice as a pressable row: icon, title, date, content and a mark for its state. The
 * row holds no state. The parent supplies the record and the press handler, so a dot disappears
 * when the parent passes a copy of the record that is marked as read. Text and background colours
 * come from the selected theme.
 */
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import { Pressable, Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import type { NoticeRecord } from '@/core/api'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { isExpired, isNewNotice } from '@/core/user/notices'

export function NoticeItemBox({ item, onPress }: { item: NoticeRecord; onPress: () => void }) {
  const { valueNoticeBg3, valueNoticeTxt } = themeList[useAppSelector(selectThemeType)]
  // An empty icon falls back to the bundled bell, as the fallback uses || and not ??.
  const { title, content, icon } = item.inform
  // Shared by the date, the content and the expired label. The date is the part of send_date
  // before the 'T': '2999-01-01T08:00:00' becomes '2999-01-01', and a value without a 'T' is shown
  // whole.
  const soft = [s.soft, { color: valueNoticeTxt.txt3 }]
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [s.row, { backgroundColor: valueNoticeBg3 }, pressed && s.pressed]}
    >
      <ServerImage source={icon || bell} style={s.icon} />
      <View style={s.lines}>
        <View style={s.line}>
          <Text numberOfLines={1} style={[s.title, { color: valueNoticeTxt.txt2 }]}>
            {title}
          </Text>
          <Text style={soft}>{item.send_date.split('T')[0]}</Text>
        </View>
        <View style={s.line}>
          <Text numberOfLines={1} style={[soft, s.content]}>
            {content}
          </Text>
          {isNewNotice(item) && <View role="img" aria-label="未读" style={s.dot} />}
          {isExpired(item) && <Text style={soft}>已过期</Text>}
        </View>
      </View>
    </Pressable>
  )
}

/**
 * The title takes the width the date leaves free. The content may shrink below its set width, so a
 * long text is cut to one line and does not push the dot or the expired label out of the row.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, height: 160, paddingHorizontal: 32, borderRadius: 32 },
  pressed: { opacity: 0.7 },
  icon: { width: 96, height: 96, borderRadius: 48 },
  lines: { flex: 1, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  title: { flex: 1, fontSize: hd(30, 34), fontWeight: 'bold' },
  soft: { fontSize: hd(24, 26), opacity: 0.7 },
  content: { flexShrink: 1, width: hd(376, 900) },
  dot: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.attention },
})
