import * as system from './os'
import { phone } from './phone'
import { getModel, zhugeInt } from './zhuge'

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['android' as const, ['init'], ''],
  ['ios' as const, ['getModel'], 'iPhone 15'],
])('on %s the extension is asked only to %j', async (os, operations, model) => {
  jest.replaceProperty(system, 'os', os)
  const asked: string[] = []
  phone.modules.ZhugeioExt = {
    init: async () => asked.push('init'),
    getModel: async () => asked.push('getModel') && 'iPhone 15',
  }
  expect(await zhugeInt()).toBe(true)
  expect(await getModel()).toBe(model)
  expect(asked).toEqual(operations)
})

const refuses = () => Promise.reject(new Error('refused'))

test.each([
  ['android' as const, undefined],
  ['ios' as const, undefined],
  ['android' as const, { init: refuses }],
  ['ios' as const, { getModel: refuses }],
])('on %s the start goes on without the extension (%j)', async (os, extension) => {
  jest.replaceProperty(system, 'os', os)
  phone.modules.ZhugeioExt = extension
  expect(await zhugeInt()).toBe(true)
  expect(await getModel()).toBe('')
})
