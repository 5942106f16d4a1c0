import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { FullScreenOverlay, overScreen } from '@/components/ui/dialogs/FullScreenOverlay'
import { LineIcon } from '@/components/ui/LineIcon'
import { type AgreementType, agreementUrl, showsAgreementsOutside } from '@/core/navigation/agreements'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { exitApp, onBackKey } from '@/platform/backKey'
import { openAddress } from '@/platform/openAddress'
import { os } from '@/platform/os'
import { WebView } from '@/platform/webView'
import { LAUNCH_GROUND, LaunchPicture } from './LaunchPicture'

type Agreement = { title: string; type: AgreementType }

const terms = { title: '使用协议', type: 1 } as const
const privacy = { title: '隐私政策', type: 3 } as const
const children = { title: '儿童隐私协议', type: 2 } as const

const CARD_MARGIN = scaleSize(48)
const INDENT = `${'\u00A0'.repeat(8)} `

/** The privacy consent dialog of the first launch. The parent hides it. */
export function PrivacyConsentDialog({ dialogShow, onAgreePress }: { dialogShow: boolean; onAgreePress: () => void }) {
  const [page, setPage] = useState<Agreement>()
  const { top, bottom } = useScreenInsets()

  // While an agreement is open, the back key closes it instead of exiting the app.
  useEffect(() => {
    if (!page) return
    return onBackKey(() => {
      setPage(undefined)
      return true
    })
  }, [page])

  const read = async (agreement: Agreement) => {
    if (os === 'android' && !(await showsAgreementsOutside())) setPage(agreement)
    else await openAddress(agreementUrl(agreement.type))
  }
  const link = (agreement: Agreement, text: string) => (
    <Text role="link" style={s.link} onPress={() => read(agreement).catch(() => {})}>
      {text}
    </Text>
  )

  if (!dialogShow) return null
  if (page) {
    return (
      <View
        role="dialog"
        aria-modal
        accessibilityViewIsModal
        aria-label={page.title}
        style={[overScreen, s.page, { paddingTop: top, paddingBottom: bottom }]}
      >
        <View style={s.header}>
          <Pressable role="button" aria-label="返回" style={s.back} onPress={() => setPage(undefined)}>
            <LineIcon of={ChevronLeft} size={44} color={colors.text} />
          </Pressable>
          <Text role="heading" style={s.pageTitle}>
            {page.title}
          </Text>
        </View>
        <WebView source={{ uri: agreementUrl(page.type) }} style={s.content} />
      </View>
    )
  }
  return (
    <FullScreenOverlay isVisible>
      <View style={[StyleSheet.absoluteFill, s.welcome]}>
        <View style={[StyleSheet.absoluteFill, s.picture]}>
          <LaunchPicture fit="contain" />
        </View>
      </View>
      <View role="dialog" aria-modal aria-label="协议与政策" style={[s.card, { marginBottom: CARD_MARGIN + bottom }]}>
        <Text role="heading" style={s.title}>
          协议与政策
        </Text>
        <Text style={s.body}>
          {os === 'ios' && '\n'}
          {INDENT}感谢您的信任并使用Tavrin!为了更好地保障您的个人权益，请您仔细阅读
          {link(terms, '《使用协议》、')}
          {link(privacy, '《隐私政策》、')}
          {link(children, '《儿童隐私协议》')}
          并充分理解相关条款。{'\n\n'}
          {INDENT}
          如您同意上述政策内容，可点击同意并开始今天的学习。若选择不同意，将无法使用我们的产品和服务。
        </Text>
        <PillButton text="同意" onPress={onAgreePress} style={s.agree} />
        <Pressable role="button" style={s.refuse} onPress={exitApp}>
          <Text style={s.refuseText}>不同意并退出App</Text>
        </Pressable>
      </View>
    </FullScreenOverlay>
  )
}

const s = sheet({
  welcome: { backgroundColor: LAUNCH_GROUND },
  // Lifts the launch image's fox above the card.
  picture: { transform: [{ translateY: -260 }] },
  card: {
    width: 654,
    marginTop: 'auto',
    alignItems: 'center',
    paddingTop: 48,
    paddingBottom: 32,
    paddingHorizontal: 48,
    borderRadius: 48,
    backgroundColor: colors.white,
  },
  title: { marginBottom: 24, fontSize: 36, lineHeight: 50, fontWeight: '700', color: colors.text, textAlign: 'center' },
  body: { alignSelf: 'stretch', fontSize: 28, lineHeight: 40, color: colors.textSecondary },
  link: { color: colors.primary },
  agree: { width: 320, marginTop: 40 },
  refuse: { marginTop: 8, paddingVertical: 16, paddingHorizontal: 32 },
  refuseText: { fontSize: 26, lineHeight: 36, color: colors.textHint },
  page: { backgroundColor: colors.white },
  header: { height: 45, marginVertical: 22, justifyContent: 'center' },
  back: { position: 'absolute', left: 24, zIndex: 1 },
  pageTitle: { fontSize: 32, fontWeight: '600', color: colors.text, textAlign: 'center' },
  content: { flex: 1, backgroundColor: colors.page },
})
