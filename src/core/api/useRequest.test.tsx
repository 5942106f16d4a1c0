import { useState } from 'react'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { back, navigate } from '@/core/navigation'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { useRequest } from './useRequest'

let requests: { resolve: (units: string[] | null) => void; reject: (error: Error) => void }[]
const load = () => new Promise<string[] | null>((resolve, reject) => requests.push({ resolve, reject }))

async function respond(index: number, response: string[] | null | Error) {
  if (response instanceof Error) requests[index]?.reject(response)
  else requests[index]?.resolve(response)
  await pass(1)
}

function Units() {
  const [term, setTerm] = useState(1)
  const units = useRequest(['units', term], load)
  return (
    <>
      <PillButton text="next term" onPress={() => setTerm(term + 1)} />
      <PillButton text="reload" onPress={units.reload} />
      <LoadState request={units} empty="暂无">
        {(names) => <Text>{names?.join()}</Text>}
      </LoadState>
    </>
  )
}

beforeEach(() => {
  jest.useFakeTimers()
  requests = []
})

test('a response for an earlier key is dropped', async () => {
  await draw(<Units />)
  await press('next term')
  await respond(1, ['new'])
  await respond(0, ['old'])
  expect(shownText()).toMatch(/new$/)
})

test('a failure offers a retry and does not pose as an empty list', async () => {
  await draw(<Units />)
  await respond(0, new Error('offline'))
  expect(shownText()).not.toContain('暂无')
  await press('刷新')
  await respond(1, [])
  expect(shownText()).toContain('暂无')
})

test('a response of null is nothing to show, and breaks no screen', async () => {
  await draw(<Units />)
  await respond(0, null)
  expect(shownText()).toContain('暂无')
})

test('a failed reload keeps the data; a new opening does not', async () => {
  await draw(<Units />)
  await respond(0, ['first'])
  await press('reload')
  await respond(1, new Error('offline'))
  expect(shownText()).toContain('first')

  await draw(<Units />)
  expect(shownText()).not.toContain('first')
  expect(requests).toHaveLength(3)
})

test('onFocus loads once at the opening and once at each return', async () => {
  function List() {
    useRequest(['units'], load, { onFocus: true })
    return null
  }
  openScreens(['unitList'], { unitList: List })
  await respond(0, [])
  expect(requests).toHaveLength(1)

  act(() => navigate('knowledgeMap', { unitid: 1 }))
  act(back)
  await pass(500)
  expect(requests).toHaveLength(2)
})
