import { StyleSheet } from 'react-native'
import type { ReactTestRendererJSON, ReactTestRendererNode } from 'react-test-renderer'

const nativeStyles: object = require('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default

const TEXT_HOSTS = ['Text', 'TextInput', 'RNSVGText', 'RNSVGTSpan']
/** What React Native accepts for the properties that have more values in CSS. */
const nativeValues: Record<string, unknown[]> = {
  position: ['absolute', 'relative', 'static'],
  display: ['flex', 'none', 'contents'],
  overflow: ['visible', 'hidden', 'scroll'],
}
const CSS_LENGTH = /^(-?[\d.]+(px|r?em|v[hw])|calc\(.*|(fit|m..)-content)$/

function styleFaults({ type, props }: ReactTestRendererJSON) {
  // SVG elements take their own attributes as styles too.
  if (type.startsWith('RNSVG')) return []
  return (
    Object.entries(StyleSheet.flatten(props.style) ?? {})
      // The navigator's cards set `visibility` for browsers.
      .filter(([name, value]) => value !== undefined && !(name === 'visibility' && props.pointerEvents === 'box-none'))
      .filter(
        ([name, value]) =>
          !(name in nativeStyles) ||
          nativeValues[name]?.includes(value) === false ||
          Number.isNaN(value) ||
          CSS_LENGTH.test(String(value)),
      )
      .map(([name, value]) => `style ${name}: ${value}`)
  )
}

/** Lists what works in a browser but not on a phone: text outside `Text`, HTML elements, CSS-only styles. */
export function browserOnlyFaults(node: ReactTestRendererNode | ReactTestRendererNode[] | null, parent = ''): string[] {
  if (node === null) return []
  if (Array.isArray(node)) return node.flatMap((child) => browserOnlyFaults(child, parent))
  if (typeof node === 'string') return TEXT_HOSTS.includes(parent) ? [] : [`text outside Text: "${node}"`]
  const element = /^[a-z]/.test(node.type) ? [`HTML element: ${node.type}`] : []
  return [...element, ...styleFaults(node), ...browserOnlyFaults(node.children, node.type)]
}
