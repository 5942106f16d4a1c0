import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { TabOpen } from '@/core/navigation'
import { onBackKey } from '@/platform/backKey'
import { phone } from '@/platform/phone'
import { draw } from '@/testing/onScreen'
import { ModalFrame } from './ModalFrame'

type Case = [what: string, props: { isPage?: boolean; canDismiss?: boolean }, hears: string[]]

test.each<Case>([
  ['a dialog closes, also one of a tab that isn’t open', { canDismiss: true }, ['dialog']],
  ['a dialog that can’t be dismissed swallows it', {}, []],
  ['a page without a way back leaves it to the screen', { isPage: true }, ['screen']],
])('the back key: %s', async (_, { canDismiss, isPage }, expected) => {
  jest.useFakeTimers()
  const heard: string[] = []
  const stop = onBackKey(() => heard.push('screen') > 0)
  await draw(
    <TabOpen value={{ isOpen: () => false, onReturn: () => () => {} }}>
      <ModalFrame isVisible isPage={isPage} onBackdropPress={canDismiss ? () => heard.push('dialog') : undefined}>
        <Text>content</Text>
      </ModalFrame>
    </TabOpen>,
  )
  act(() => phone.back())
  expect(heard).toEqual(expected)
  stop()
})
