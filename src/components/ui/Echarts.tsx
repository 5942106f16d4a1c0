import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { scriptText } from '@/core/utils/scriptText'
import { hostFile } from '@/platform/hostFile'
import { WebView, type WebViewHandle } from '@/platform/webView'

/** `option` is plain data in the chart library's format. The chart is redrawn when that changes. */
type Props = { option: object; width: number; height?: number; onLoadEnd?: () => void }

export function Echarts({ option, width, height = 400, onLoadEnd }: Props) {
  const page = useRef<WebViewHandle>(null)
  const content = scriptText({ option, width, height })
  const drawn = useRef(content)

  useEffect(() => {
    if (drawn.current === content) return
    drawn.current = content
    page.current?.reload()
  }, [content])

  return (
    <View style={[s.box, { height }]}>
      <WebView
        ref={page}
        source={{ uri: hostFile('tpl.html') }}
        startScript={`window.chart = ${content}; if (window.drawChart) drawChart()`}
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
