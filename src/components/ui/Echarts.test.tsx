import type { ReactElement } from 'react'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { WebView } from '@/platform/webView'
import { Echarts } from './Echarts'

/** Puts the start script inline in a page and returns the chart that it sets up. */
function chartIn(app: ReactTestRenderer) {
  const script = app.root.findByType(WebView).props.startScript as string
  document.body.innerHTML = `<script>${script}</script>`
  const page = {} as { chart?: unknown }
  new Function('window', document.querySelector('script')?.textContent ?? '')(page)
  return page.chart
}

test('the option reaches the page unchanged, whatever characters its strings contain', () => {
  const name = `</script><script>alert("1")</script> \u2028 ' \\ \${name}`
  const option = { series: [{ type: 'pie', data: [{ name, value: 1 }] }] }
  let app = null as unknown as ReactTestRenderer
  act(() => {
    app = create(<Echarts option={option} width={300} />)
  })
  expect(chartIn(app)).toEqual({ option, width: 300, height: 400 })
})

test('the page reloads only when the chart changes', () => {
  const pages: string[] = []
  const createNodeMock = ({ type, props }: ReactElement<{ name: string }>) => {
    if (type === 'iframe') pages.push(props.name)
    return {}
  }
  const option = () => ({ title: { text: '3' } })
  let app = null as unknown as ReactTestRenderer
  act(() => {
    app = create(<Echarts option={option()} width={300} />, { createNodeMock })
  })
  act(() => app.update(<Echarts option={option()} width={300} />))
  expect(pages).toHaveLength(1)
  act(() => app.update(<Echarts option={{ title: { text: '5' } }} width={300} />))
  expect(pages).toEqual([expect.stringContaining('"3"'), expect.stringContaining('"5"')])
})
