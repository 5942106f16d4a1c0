import { useRoute } from '@react-navigation/native'
import { useRef } from 'react'
import { View } from 'react-native'
import { useScreenSize } from '@/components/hooks/systemBars'
import { selectIosFlag, selectUserInfo, useAppSelector } from '@/core/store'
import type { WebViewHandle } from '@/platform/webView'
import { BridgeWebView } from './BridgeWebView'
import { backScript, bare, globalsScript } from './startScript'

type Props = { uri: string; loadedFn?: () => void; loadFailFn?: () => void }

/** A page that draws everything itself, its back button included. */
export function FullPage({ uri, ...hooks }: Props) {
  const { injectedJavaScript = '' } = (useRoute().params ?? {}) as { injectedJavaScript?: string }
  const view = useRef<WebViewHandle>(null)
  const { tvc } = useAppSelector(selectUserInfo)
  const iosFlag = useAppSelector(selectIosFlag)
  const globals = globalsScript({ __userTVc__: bare(tvc), __iosFlag__: String(iosFlag) })

  return (
    <View style={useScreenSize()}>
      <BridgeWebView
        ref={view}
        source={{ uri }}
        injectedJavaScript={`${injectedJavaScript}\n;${globals}`}
        backFn={() => view.current?.run(backScript)}
        isFull
        {...hooks}
      />
    </View>
  )
}
