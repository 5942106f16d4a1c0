import { useState } from 'react'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { setLogin, setUserInfo, store } from '@/core/store'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { NicknameModal } from '.'

let mockField: { value: string; onChangeText: (text: string) => void }
let mockSaves: ((answer: object) => void)[]

jest.mock('@/components/ui/controls/ClearableTextInput', () => ({
  ClearableTextInput: (props: typeof mockField) => {
    mockField = props
    return null
  },
}))
jest.mock('@/core/api/http', () => {
  const pending = () => new Promise((answer) => mockSaves.push(answer))
  return { get: async () => ({}), post: async () => ({}), put: pending }
})

function Host() {
  const [isNaming, setIsNaming] = useState(false)
  const [name, setName] = useState('小狐狸')
  return (
    <>
      <Text onPress={() => setIsNaming(true)}>改名</Text>
      <Text onPress={() => setName('小熊')}>新名</Text>
      <NicknameModal
        isShow={isNaming}
        text={name}
        hide={() => setIsNaming(false)}
        cancel={() => {}}
        confirm={() => {}}
      />
    </>
  )
}

const type = (text: string) => act(() => mockField.onChangeText(text))

beforeEach(async () => {
  jest.useFakeTimers()
  mockSaves = []
  store.dispatch(setLogin())
  await draw(<Host />)
  await press('改名')
})

test('a late save neither closes the dialog that was opened again nor replaces what is typed', async () => {
  type('小熊')
  await press('确定')
  await press('取消')
  await press('改名')
  type('小象')
  act(() => mockSaves[0]?.({}))
  await pass(0)
  await press('新名')
  expect(shownText()).toContain('昵称修改')
  expect(mockField.value).toBe('小象')
})

const answer = () => mockSaves[0]?.({})
const load = (user_nickname = '小熊') =>
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, user_nickname }))

test.each([
  ['when the save is answered, although the account still has the old name', answer, load],
  ['when the account has the new name, although the save has no answer yet', load, answer],
])('the task is done once: %s', async (_, first, second) => {
  await act(async () => void load('小狐狸'))
  type('小熊')
  await press('确定')
  await press('取消')
  expect(mockSaves).toHaveLength(1)
  for (const arrive of [first, second]) {
    await act(async () => void arrive())
    await pass(0)
    expect(mockSaves).toHaveLength(2)
  }
})

test.each([
  ['a name that is too long', '一二三四五六七', '小狐狸'],
  ['an emoji beyond the limit', '一二三四五🦊', '小狐狸'],
  ['an unfinished composition', '小xiaoxiong', '小xiaoxiong'],
  ['a name that fits', '一二三四五六', '一二三四五六'],
])('the field takes or refuses %s', (_, text, value) => {
  type(text)
  expect(mockField.value).toBe(value)
})
