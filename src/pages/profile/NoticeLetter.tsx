import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import type { NoticeParams } from '@/core/navigation'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import logo from '@/pages/assets/app-icon.webp'

type Props = {
  notice: Partial<NoticeParams>
  /** The path of the letter paper's picture on the resource host. */
  paper: string
  /** Scrolls with the text, below it. */
  children?: ReactNode
  /** Pinned to the bottom of the card. */
  footer?: ReactNode
}

/** One notice in full, as a letter on a card. */
export const NoticeLetter = ({ notice, paper, children, footer }: Props) => (
  <View style={s.card}>
    <ServerImage source={settings.resourceOrigin + paper} contentFit="fill" style={s.paper} />
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
      <View style={s.head}>
        <Image source={logo} style={s.logo} />
        <View style={s.headText}>
          <Text style={s.title}>{textOf(notice.title)}</Text>
          <Text style={s.time}>{textOf(notice.send_date).replace('T', ' ')}</Text>
        </View>
      </View>
      <Text style={[s.text, s.greeting]}>尊敬的Tavrin用户：</Text>
      <Text style={s.text}>{textOf(notice.content)}</Text>
      {children}
    </ScrollView>
    {footer}
  </View>
)

const s = sheet({
  card: {
    flex: 1,
    overflow: 'hidden',
    marginTop: 20,
    marginBottom: hd(48, 100),
    marginHorizontal: SIDE_SPACE,
    borderRadius: 48,
    backgroundColor: colors.card,
  },
  // Larger than the card, which cuts off the picture's own round corners.
  paper: { position: 'absolute', top: -20, bottom: -20, left: -20, right: -20 },
  content: { flexGrow: 1, padding: hd(48, 80), paddingBottom: 80 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  logo: { width: 84, height: 84, borderRadius: 24 },
  headText: { flex: 1, gap: 6 },
  title: { fontSize: hd(34, 42), fontWeight: 'bold', color: colors.text },
  time: { fontSize: 24, color: colors.textSecondary },
  text: { fontSize: hd(30, 36), lineHeight: hd(52, 62), color: colors.text },
  greeting: { marginTop: 48, marginBottom: 16, fontWeight: 'bold' },
})
