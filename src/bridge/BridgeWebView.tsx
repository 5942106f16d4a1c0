import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { back } from '@/core/navigation'
import { BUILD_ENV, settings } from '@/core/settings'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { scriptText } from '@/core/utils/scriptText'
import { useMembershipNotice } from '@/payments/membershipState'
import type { WebViewHandle } from '@/platform/webView'
import { HostedPageView } from './HostedPageView'
import { PageHeader } from './PageHeader'
import { quoted } from './startScript'
import { usePage } from './usePage'
import { useVisitor } from './useVisitor'

/** Script that adds an in-page console, in builds other than "product". */
const testConsole =
  BUILD_ENV === 'product' || !settings.pageConsole
    ? ''
    : `var tools = document.createElement('script');
tools.src = ${scriptText(settings.pageConsole)};
tools.onload = function () { new window.VConsole() };
document.documentElement.appendChild(tools);`

type Props = {
  ref?: Ref<WebViewHandle>
  source: { uri: string }
  /** Runs after the bridge's own script. */
  injectedJavaScript?: string
  /** Handles the header's back arrow, and Android's back key once the page is ready. */
  backFn?: () => void
  /** Called on the page's "loaded" message. When given, the page stays covered until then. */
  loadedFn?: () => void
  loadFailFn?: () => void
  isFull?: boolean
  /** The page starts again when the account becomes a member or is none any more. */
  followsMembership?: boolean
  boxStyle?: StyleProp<ViewStyle>
  loadingEle?: ReactNode
  bounces?: boolean
  onContentProcessDidTerminate?: () => void
}

/** A web view with the whole commerce bridge. It shows the failure view unless the page is ready within 7 seconds. */
export function BridgeWebView(props: Props) {
  const { user_id } = useAppSelector(selectUserInfo)
  const isLogin = useAppSelector(selectIsLogin)
  const isMember = useIsMember()
  const [wasEarly] = useState(isLogin && !user_id)
  const [isWaiting, setIsWaiting] = useState(false)
  const [wasMember, setWasMember] = useState(isMember)
  // A page that waits for its payment, or has shown that it is paid, stays.
  if (props.followsMembership && !isWaiting && wasMember !== isMember) setWasMember(isMember)
  // A page learns at its start who the user is. If the account was still loading then, the page starts again with it.
  return <UserPage key={`${wasEarly && user_id} ${wasMember}`} onWaiting={setIsWaiting} {...props} />
}

function UserPage(props: Props & Pick<Parameters<typeof usePage>[0], 'onWaiting'>) {
  const { ref, source, injectedJavaScript, backFn, loadedFn, loadFailFn, isFull = false } = props
  const { isVip, version, phone, name } = useVisitor()
  const { top } = useScreenInsets()
  useMembershipNotice()
  const page = usePage({
    host: 'bridgeWebView',
    address: source.uri,
    globals: { ...version, __vipType__: quoted(isVip) },
    personal: { ...name, ...phone },
    before: testConsole,
    after: injectedJavaScript,
    reportsContent: loadedFn !== undefined,
    patience: 7000,
    onWaiting: props.onWaiting,
    on: { loaded: loadedFn },
    onFail: loadFailFn,
    // After `backFn` the key press is left unhandled, so the navigator goes back too.
    onBackKey: (isReady) => {
      if (!backFn || !isReady) {
        back()
        return true
      }
      backFn()
      return false
    },
    view: { bounces: props.bounces, onTerminate: props.onContentProcessDidTerminate },
  })
  // No dependency list: a retry remounts the web view, which changes the handle.
  useImperativeHandle(ref, () => page.view.current as WebViewHandle)

  return (
    <View style={[s.box, props.boxStyle]}>
      {!isFull && <PageHeader onBack={backFn ?? back} />}
      <HostedPageView page={page} failure="出了一点问题" topInset={isFull ? top : undefined} cover={props.loadingEle} />
    </View>
  )
}

const s = sheet({
  box: { width: '100%', flex: 1, backgroundColor: '#EEEEEE' },
})
