/*
 * Uploads pictures by running a script in a hidden web page and waiting for the message it posts
 * back. The page's state and the one pending upload sit in refs that the load, failure, message
 * and timeout handlers share. An upload is sent once the page is ready, whichever of the two comes
 * first, and finish settles it.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { webFrontBaseURLList } from '@/core/api/http'
import { BUILD_ENV } from '@/core/settings'
import { scriptText } from '@/core/utils/scriptText'
import { originOf } from '@/core/utils/webAddress'
import { WebView, type WebViewHandle } from '@/platform/webView'
import { uploadAnswerOf } from './rules'

const ADDRESS = `${webFrontBaseURLList[BUILD_ENV]}changeAvatar`
const ORIGIN = originOf(ADDRESS) ?? ''
const TIME_LIMIT = 30_000

/**
 * The page reports its result by calling these two functions, which pass it on as the JSON that
 * uploadAnswerOf reads.
 */
const START_SCRIPT = `
window.uploadSuccess = function (fname) {
  window.ReactNativeWebView.postMessage(JSON.stringify({ type: 'uploadSuccess', fname: fname }))
};
window.uploadErr = function () {
  window.ReactNativeWebView.postMessage(JSON.stringify({ type: 'uploadErr' }))
};`

/**
 * isSent prevents a second run of the script and makes onMessage ignore answers that come before
 * the first.
 */
type Upload = { script: string; isSent: boolean; finish: (fname?: string) => void }

/**
 * Pictures are uploaded by a hidden page of the web front: render `page`, then call `upload`. It resolves with the
 * stored file's name, or with undefined after a failure, after 30 s, or when the screen closes.
 */
export function useUploadPage() {
  const view = useRef<WebViewHandle>(null)
  const pageState = useRef<'loading' | 'ready' | 'failed'>('loading')
  const pending = useRef<Upload>(undefined)
  const [generation, setGeneration] = useState(0)

  // Settles a waiting upload on unmount, which also clears its timer.
  useEffect(() => () => pending.current?.finish(), [])

  /** The page's messages carry no upload id. Remounting it keeps a late message from settling the next upload. */
  const replacePage = () => {
    pageState.current = 'loading'
    setGeneration((count) => count + 1)
  }

  // Called both when an upload starts and when the page loads. The call that finds both conditions
  // met runs the script.
  const send = () => {
    const upload = pending.current
    if (!upload || upload.isSent || pageState.current !== 'ready') return
    upload.isSent = true
    view.current?.runScoped({ origins: [ORIGIN], script: upload.script })
  }

  // There is room for one pending upload, so a caller must wait for the last one to settle before
  // it starts another. The time limit covers the loading of the page as well.
  const upload = (base64: string, name: string) =>
    new Promise<string | undefined>((resolve) => {
      const finish = (fname?: string) => {
        clearTimeout(timer)
        pending.current = undefined
        resolve(fname)
      }
      // The old page may still answer after the limit, so it is replaced even though it hasn't
      // failed.
      const timer = setTimeout(() => {
        finish()
        replacePage()
      }, TIME_LIMIT)
      pending.current = { script: `uploadImg(${scriptText(base64)}, ${scriptText(name)})`, isSent: false, finish }
      // A failed page is replaced now, and its onLoad will send the script. If the page is still
      // loading, send returns without doing anything and onLoad sends it later.
      if (pageState.current === 'failed') replacePage()
      else send()
    })

  // A load event after a failure doesn't make the page ready, since only the loading state can
  // change to it.
  const onLoad = () => {
    if (pageState.current === 'loading') pageState.current = 'ready'
    send()
  }
  // The upload ends at once rather than at the time limit. The page is not mounted again until the
  // next upload needs it.
  const onFailure = () => {
    pageState.current = 'failed'
    pending.current?.finish()
  }
  // Other messages give no answer and are dropped, as are answers from another origin.
  const onMessage = (text: string, address: string) => {
    const answer = uploadAnswerOf(text)
    if (answer && originOf(address) === ORIGIN && pending.current?.isSent) pending.current.finish(answer.fname)
  }

  // A new generation changes the key, which makes React drop the old page and mount a fresh one.
  const page = (
    <View aria-hidden style={s.hidden}>
      <WebView
        key={generation}
        ref={view}
        source={{ uri: ADDRESS }}
        startScript={START_SCRIPT}
        onLoad={onLoad}
        onError={onFailure}
        onTerminate={onFailure}
        onMessage={onMessage}
      />
    </View>
  )
  return { page, upload }
}

const s = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0, pointerEvents: 'none' },
})
