/*
 * Shows the app's icon, version and introduction, followed by the ways to account deletion and to
 * the three agreements. The page itself keeps no state. The one thing it remembers is a tap count
 * inside TestPageTarget, a small area placed in the text of the feature list. The links are drawn
 * from the agreements table, whose type goes straight to openAgreement.
 */
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { useRef } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { openAgreement } from '@/core/navigation/agreements'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import appIcon from '@/pages/assets/app-icon.webp'
import { deviceInfoApp } from '@/platform/device'

/**
 * The leading em spaces indent the first line of the paragraph.
 */
const INTRODUCTION =
  '\u2003\u2003TavrinApp，是一款专为6-12岁儿童打造的数学学习软件。围绕学校教材提供基础习题练习、重难点突破，单元测试与期中期末测试等功能，每天练习10分钟，帮助孩子学习100内加减，认识图形与方位与乘除法等知识高效提分。更有丰富的趣味玩法，学的越多，称号等级越高，快去获取你的王者称号吧，让小伙伴都知道你的数学能力有多强！'

/**
 * The array order is the order on screen, and it differs from the numeric order of the types. The
 * type is what selects the document, so a new entry needs a type that openAgreement accepts; the
 * name is just the link's text.
 */
const agreements = [
  { type: 1, name: '《注册协议》' },
  { type: 3, name: '《隐私政策》' },
  { type: 2, name: '《儿童隐私协议》' },
] as const

/** Invisible. From the third tap on, it opens the web-view test page. */
function TestPageTarget() {
  // A ref is enough because the count is never drawn, so a tap causes no render. The count starts
  // again at 0 when the component is mounted anew.
  const taps = useRef(0)
  const press = () => {
    // There is no time limit and no reset: taps 1 and 2 do nothing, tap 3 navigates, and so does
    // tap 4. After coming back to a page that stayed mounted, a single tap is therefore enough.
    taps.current += 1
    if (taps.current >= 3) navigate('webContentPro', {})
  }
  // It has a size but no colour or content, and aria-hidden keeps it away from screen readers.
  // Tests can find it by its testID.
  return <Pressable aria-hidden testID="test-page-target" onPress={press} style={s.target} />
}

export default function InformationPage() {
  // The fourth feature stands apart from the first three because it shares a row with the tap
  // target, which has to follow its text directly.
  return (
    <Screen header={{ title: '关于我们', isCenter: true }} edges={['top']} style={s.body}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <Image source={appIcon} style={s.icon} />
        <Text style={s.version}>{`v${deviceInfoApp._version()}`}</Text>
        <View style={s.card}>
          <Text style={s.text}>{INTRODUCTION}</Text>
          <Text style={[s.text, s.bold, s.features]}>
            {'产品功能包含：\n1、基础知识练习题。\n2、重难知识点练习。\n3、模拟测试功能。'}
          </Text>
          <View style={s.line}>
            <Text style={[s.text, s.bold]}>4、线上错题本。</Text>
            <TestPageTarget />
          </View>
          <Text style={[s.text, s.bold]}>5、星光激励体系。</Text>
        </View>
        <Pressable role="button" onPress={() => navigate('deleteAccount', {})} style={[s.card, s.line, s.deletion]}>
          <Text style={s.deletionText}>注销账号</Text>
          <LineIcon of={ChevronRight} size={36} color={colors.textHint} />
        </Pressable>
        <View style={s.links}>
          {agreements.map(({ type, name }) => (
            <Pressable key={type} role="link" onPress={() => openAgreement(type)}>
              <Text style={s.link}>{name}</Text>
            </Pressable>
          ))}
        </View>
        <MeadowFooter />
      </ScrollView>
    </Screen>
  )
}

const s = sheet({
  body: { backgroundColor: '#F5F5F5' },
  content: { flexGrow: 1, gap: 24, paddingHorizontal: SIDE_SPACE, paddingTop: 48 },
  icon: { alignSelf: 'center', width: hd(160, 192), height: hd(160, 192), borderRadius: 40 },
  version: { fontSize: 28, color: colors.textSecondary, textAlign: 'center' },
  card: { padding: hd(32, 48), borderRadius: 32, backgroundColor: colors.card },
  text: { fontSize: hd(28, 26), lineHeight: 46, color: colors.textSecondary },
  bold: { fontWeight: 'bold' },
  features: { marginTop: 16 },
  line: { flexDirection: 'row', alignItems: 'center' },
  target: { width: 30, height: 30 },
  deletion: { justifyContent: 'space-between' },
  deletionText: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  links: { flexDirection: 'row', justifyContent: 'center' },
  link: { paddingVertical: 24, fontSize: 26, color: '#0074C2' },
})
