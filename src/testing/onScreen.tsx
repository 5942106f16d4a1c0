import type { ReactElement } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { Provider } from 'react-redux'
import { act, create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { ToastLayer } from '@/components/ui/dialogs/ToastLayer'
import { store } from '@/core/store'
import { SafeArea } from '@/platform/safeArea'

let screen: ReactTestRenderer | undefined

/** Renders an element with the store and the overlay and toast layers. Needs fake timers. */
export async function draw(element: ReactElement) {
  act(() => screen?.unmount())
  await act(async () => {
    screen = create(
      <Provider store={store}>
        <SafeArea>
          {element}
          <OverlayLayer />
          <ToastLayer />
        </SafeArea>
      </Provider>,
    )
  })
  await pass(0)
}

export const pass = (ms: number) =>
  act(async () => {
    await jest.advanceTimersByTimeAsync(ms)
  })

function textOf(node: ReactTestInstance | string): string {
  if (typeof node === 'string') return node
  const isHidden = StyleSheet.flatten(node.props.style)?.display === 'none'
  return isHidden ? '' : node.children.map(textOf).join('')
}

export const shownText = () => (screen ? textOf(screen.root) : '')

/** Presses the element with exactly this text. */
export async function press(text: string) {
  const [found] = screen?.root.findAll((node) => node.props.onPress && textOf(node) === text) ?? []
  if (!found) throw new Error(`nothing to press says ${text}: ${shownText()}`)
  await act(async () => {
    found.props.onPress()
  })
  await pass(0)
}

/** Types into the only text field. */
export const enterText = (text: string) =>
  act(async () => {
    screen?.root.findByType(TextInput).props.onChangeText(text)
  })
