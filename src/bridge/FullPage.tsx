import { type ComponentProps, useRef } from 'react'
import { Screen } from '@/components/ui/layout/Screen'
import { selectIosFlag, selectUserInfo, useAppSelector } from '@/core/store'
import { os } from '@/platform/os'
import type { WebViewHandle } from '@/platform/webView'
import { BridgeWebView } from './BridgeWebView'
import { backScript, bare, globalsScript } from './startScript'

type Props = { uri: string; injectedJavaScript?: string } & Pick<
  ComponentProps<typeof BridgeWebView>,
  'loadedFn' | 'loadFailFn' | 'followsMembership'
>

/** A hosted page without a native header: it renders its own back button. */
export function FullPage({ uri, injectedJavaScript = '', ...hooks }: Props) {
  const view = useRef<WebViewHandle>(null)
  const { tvc } = useAppSelector(selectUserInfo)
  const iosFlag = useAppSelector(selectIosFlag)
  const globals = globalsScript({ __userTVc__: bare(tvc), __iosFlag__: String(iosFlag) })

  return (
    <Screen edges={os === 'android' ? ['bottom'] : []}>
      <BridgeWebView
        ref={view}
        source={{ uri }}
        injectedJavaScript={`${injectedJavaScript}\n;${globals}`}
        backFn={() => view.current?.run(backScript)}
        isFull
        {...hooks}
      />
    </Screen>
  )
}
