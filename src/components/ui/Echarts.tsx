import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { scriptText } from '@/core/utils/scriptText'
import { hostFile } from '@/platform/hostFile'
import { WebView, type WebViewHandle } from '@/platform/webView'

/** `option` is plain data in the chart library's format. Passing a new object re-renders the chart. */
type Props = { option: object; width: number; height?: number; onLoadEnd?: () => void }

export function Echarts({ option, width, height = 400, onLoadEnd }: Props) {
  const page = useRef<WebViewHandle>(null)
  const drawn = useRef(option)

  useEffect(() => {
    if (drawn.current === option) return
    drawn.current = option
    page.current?.reload()
  }, [option])

  return (
    <View style={[s.box, { height }]}>
      <WebView
        ref={page}
        source={{ uri: hostFile('tpl.html') }}
        startScript={`window.chart = ${scriptText({ option, width, height })}; if (window.drawChart) drawChart()`}
        onEnd={onLoadEnd}
        scrollEnabled={false}
        style={[s.page, { height }]}
      />
    </View>
  )
}

const s = StyleSheet.create({
  box: { flex: 1 },
  page: { backgroundColor: 'transparent' },
})
