import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { act } from 'react-test-renderer'
import { BugVipCoinModal } from '@/components/bug-vip-modal'
import { pressTopDialog } from '@/components/hooks/useDialogBackKey'
import { back, navigate, TabInView, TabOpen } from '@/core/navigation'
import { onBackKey } from '@/platform/backKey'
import { phone } from '@/platform/phone'
import { draw, pass, shownText } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { BottomSheet } from './BottomSheet'
import { ModalFrame } from './ModalFrame'
import { useIsCovered } from './Overlay'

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

test('the back key closes one dialog after the other, and only then is the screen’s', async () => {
  jest.useFakeTimers()
  const screen = jest.fn(() => true)
  const stop = onBackKey(screen)
  const Page = () => {
    const [open, setOpen] = useState(2)
    const close = (dialog: number) => () => setOpen(dialog - 1)
    return [1, 2].map((dialog) => (
      <ModalFrame
        key={dialog}
        isVisible={open >= dialog}
        onBackdropPress={close(dialog)}
        children={<Text>{dialog}</Text>}
      />
    ))
  }
  await draw(<Page />)
  const seen = [0, 1, 2].map(() => {
    act(() => phone.back())
    return [shownText(), screen.mock.calls.length]
  })
  expect(seen).toEqual([
    ['1', 0],
    ['', 0],
    ['', 1],
  ])
  stop()
})

const nothing = () => {}

test.each([
  ['a dialog, which is hidden', <ModalFrame key="" isVisible children={<Text>content</Text>} />, false],
  [
    'a sheet, which doesn’t even slide out',
    <BottomSheet key="" isVisible title="a" onClose={nothing} children={null} />,
    false,
  ],
  [
    'an offer that the screen above has opened',
    <BugVipCoinModal key="" show cancel={nothing} confirm={nothing} sourcePage="" />,
    true,
  ],
])('another screen or tab opens over %s', async (_, dialog, isAbove) => {
  jest.useFakeTimers()
  let openTab = (_isOpen: boolean) => {}
  const Page = () => {
    const [isOpen, setIsOpen] = useState(true)
    openTab = setIsOpen
    return <TabInView value={isOpen}>{dialog}</TabInView>
  }
  openScreens(['index'], { index: Page })
  await draw(<View />)
  const isShown = () => shownText() !== ''

  await pass(1000)
  expect(isShown()).toBe(true)
  for (const [cover, uncover] of [
    [() => navigate('information', {}), back],
    [() => openTab(false), () => openTab(true)],
  ] as const) {
    await act(async () => cover())
    await pass(600)
    expect([isShown(), pressTopDialog()]).toEqual([isAbove, isAbove])
    await act(async () => uncover())
    await pass(1000)
    expect([isShown(), pressTopDialog()]).toEqual([true, true])
  }
})

test('what a hidden dialog holds stays as it is, and leaves the view to the dialog below', async () => {
  jest.useFakeTimers()
  const began = jest.fn()
  const Typing = () => {
    useEffect(() => began(), [])
    return <Text>typing</Text>
  }
  const Below = () => <Text>{useIsCovered() ? 'covered ' : 'in view'}</Text>
  const Page = () => (
    <>
      <ModalFrame isVisible isOverScreens children={<Below />} />
      <ModalFrame isVisible children={<Typing />} />
    </>
  )
  openScreens(['index'], { index: Page })
  await draw(<View />)
  await pass(1000)
  expect(shownText()).toBe('covered typing')
  began.mockClear()
  await act(async () => navigate('information', {}))
  await pass(600)
  expect(shownText()).toBe('in view')
  await act(async () => back())
  await pass(1000)
  expect(shownText()).toBe('covered typing')
  expect(began).not.toHaveBeenCalled()
})
