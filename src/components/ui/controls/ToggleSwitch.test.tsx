import { type ComponentProps, useState } from 'react'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { back, navigate } from '@/core/navigation'
import { phone } from '@/platform/phone'
import { openScreens } from '@/testing/openScreens'
import { ToggleSwitch } from './ToggleSwitch'

type Props = ComponentProps<typeof ToggleSwitch>

let app: ReactTestRenderer | undefined
let draw: (props: Props) => void
let told: unknown[][]
/** Resolves the pending permission check. */
let answer: () => Promise<void>

const settle = () => act(async () => jest.advanceTimersByTime(1000))
const button = () => app?.root.findAllByProps({ role: 'switch' })[0]
const isOn = () => button()?.props['aria-checked']
const tap = () => act(() => button()?.props.onPress())

function open(first: Props) {
  function Owner() {
    const [props, setProps] = useState(first)
    draw = (next) => act(() => setProps(next))
    return (
      <ToggleSwitch
        {...props}
        onValueChange={(...change) => told.push(change)}
        onNoPermisson={(shown) => told.push(['refused', shown])}
      />
    )
  }
  app = openScreens(['index'], { index: Owner })
}

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  told = []
  const waiting: (() => void)[] = []
  phone.modules.Notifications = {
    check: () => new Promise((done) => waiting.push(() => done({ status: phone.notifications }))),
  }
  answer = async () => {
    for (const go of waiting.splice(0)) go()
    await settle()
  }
})

test('a plain switch follows its props and each tap, and checks no permission', async () => {
  phone.modules.Notifications = { check: () => told.push(['asked']) }
  open({ firstChangeAlway: true, checked: true })
  expect(isOn()).toBe(true)
  tap()
  expect(isOn()).toBe(false)
  draw({ firstChangeAlway: true, checked: true })
  expect(isOn()).toBe(true)
  expect(told).toEqual([[false, true]])
})

test('without permission it turns off and reports that until the parent updates', async () => {
  phone.notifications = 'denied'
  open({ checked: true })
  expect([isOn(), told]).toEqual([false, []])
  await answer()
  expect([isOn(), told]).toEqual([false, [[false, false]]])
  draw({ checked: false })
  draw({ checked: false })
  expect(told).toHaveLength(1)
  tap()
  expect([isOn(), told[1]]).toEqual([false, ['refused', false]])
})

test('with permission it shows `checked` and reports taps', async () => {
  open({ checked: true })
  await answer()
  expect([isOn(), told]).toEqual([true, []])
  tap()
  expect([isOn(), told]).toEqual([false, [[false, true]]])
  draw({ checked: true })
  expect([isOn(), told.length]).toEqual([true, 1])
})

test('`permissionChecked` turns it on', async () => {
  open({ checked: false, permissionChecked: true })
  expect([isOn(), told]).toEqual([true, [[true, false]]])
  draw({ checked: true, permissionChecked: false })
  await answer()
  expect([isOn(), told.length]).toEqual([true, 1])
})

async function visitAnotherScreen() {
  act(() => navigate('taskCenter', {}))
  await settle()
  act(back)
}

test.each([
  ['the screen regains focus', visitAnotherScreen],
  ['the app comes back from the settings', () => act(phone.foreground)],
])('the permission is rechecked when %s', async (_, comeBack) => {
  phone.notifications = 'denied'
  open({ checked: false })
  await answer()
  phone.notifications = 'granted'
  tap()
  expect(told).toEqual([['refused', false]])
  await comeBack()
  await answer()
  tap()
  expect([isOn(), told[1]]).toEqual([true, [true, true]])
})

test('it also works in an overlay, outside any navigator', async () => {
  phone.notifications = 'denied'
  act(() => {
    app = create(<ToggleSwitch checked onValueChange={(...change) => told.push(change)} />)
  })
  await answer()
  expect([isOn(), told]).toEqual([false, [[false, false]]])
})
