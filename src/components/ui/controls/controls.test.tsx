import type { ReactElement } from 'react'
import { Pressable } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { ChoicePill } from './ChoicePill'
import { CloseButton } from './CloseButton'
import { PillButton } from './PillButton'

const onPress = jest.fn()

test.each<[string, ReactElement]>([
  ['PillButton', <PillButton key="" text="领取" onPress={onPress} />],
  ['ChoicePill', <ChoicePill key="" text="一年级" isChosen onPress={onPress} />],
  ['CloseButton', <CloseButton key="" onPress={onPress} />],
])('%s keeps the event from an action, whose request would send it', (_, control) => {
  let app = null as unknown as ReactTestRenderer
  act(() => {
    app = create(control)
  })
  act(() => app.root.findByType(Pressable).props.onPress({ nativeEvent: {} }))
  expect(onPress.mock.lastCall).toEqual([])
})
