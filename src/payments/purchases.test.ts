import { createSandbox, demoLogin, memberLogin } from '@/../sandbox'
import { startApp } from '@/testing/startApp'

const sandbox = createSandbox()
const purchase = (transactionIdentifier: string) => ({
  receiptData: 'receipt-com.zornelapp.vip30',
  transactionIdentifier,
})
const checks = () => sandbox.requests().filter((request) => request.startsWith('POST apple_pay')).length

/** Starts with these paid purchases in the phone's queue. */
async function start(...queue: ReturnType<typeof purchase>[]) {
  localStorage.clear()
  sandbox.reset()
  const app = startApp(sandbox)
  const { watchPurchases }: typeof import('./purchases') = require('./purchases')
  const { askOpenOrders }: typeof import('./openOrders') = require('./openOrders')
  const { startApplePay }: typeof import('./applePay') = require('./applePay')
  const { showToast }: typeof import('@/core/ports/toast') = require('@/core/ports/toast')
  const { setAppState }: typeof import('@/core/store') = require('@/core/store')
  const toasts: string[] = []
  showToast.is((text) => {
    toasts.push(text)
    return () => {}
  })
  let report = (_event: unknown, _purchase?: ReturnType<typeof purchase>) => {}
  let answer = (_error?: string | null, _purchase?: ReturnType<typeof purchase>) => {}
  app.phone.modules.InAppPurchase = {
    iapUnverifyOrdersArray: [...queue],
    removePurchase: (done: (typeof queue)[0]) => queue.splice(queue.indexOf(done), 1),
    addTransactionObserverWithCallback: (callback: typeof report) => {
      report = callback
    },
    purchaseProduct: (_: string, callback: typeof answer) => {
      answer = callback
    },
  }
  await app.boot()
  app.store.dispatch(setAppState('active'))
  watchPurchases()
  const settle = () => new Promise((done) => setTimeout(done, 100))
  return {
    ...app,
    queue,
    toasts,
    startApplePay,
    settle,
    enter: async ({ phone, code }: typeof demoLogin) => {
      await app.login(phone, code)
      await app.store.dispatch(app.setUserInfoAsync())
      await askOpenOrders()
    },
    report: (event: unknown, of?: ReturnType<typeof purchase>) => report(event, of),
    answer: (error?: string | null, of?: ReturnType<typeof purchase>) => answer(error, of),
  }
}

test('a purchase that was never verified waits for the account, and is verified once', async () => {
  const app = await start(purchase('1'))
  app.report({ state: 'restored' }, purchase('1'))
  app.report({ state: 'failed' })
  await app.settle()
  expect(app.phone.crashReports).toEqual([])

  await app.enter(demoLogin)
  expect(app.toasts).toEqual(['漏单重试成功'])
  expect(checks()).toBe(1)
  expect(app.queue).toEqual([])
  expect(app.phone.crashReports.map(({ error }) => error.message)).toEqual(['漏单一'])
})

test('a purchase whose receipt is refused stays in the queue, and blocks the next sale for a day', async () => {
  const app = await start()
  await app.enter(demoLogin)
  sandbox.bend({ path: 'apple_pay', status: 400 })
  const paid = purchase('2')
  app.queue.push(paid)
  app.report({ receiptData: paid.receiptData, state: 'purchased' }, paid)
  await app.settle()
  expect(app.toasts).toEqual(['数据校验失败，请联系客服处理'])
  expect(app.queue).toEqual([paid])
  expect(app.phone.crashReports[0]).toMatchObject({
    error: { message: '漏单二' },
    extras: { errMsg: '{"state":"purchased"}' },
  })
  await expect(app.startApplePay('com.zornelapp.vip30')).rejects.toEqual({
    code: -1,
    msg: '数据校验失败，请联系客服处理',
  })

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 60 * 60 * 1000)
  const bought = app.startApplePay('com.zornelapp.vip30')
  await app.settle()
  sandbox.unbend()
  const next = purchase('5')
  app.queue.push(next)
  app.answer(null, next)
  await expect(bought).resolves.toEqual({ code: 1, msg: '支付成功' })
  expect(app.queue).toEqual([paid])
  jest.restoreAllMocks()
})

test('a purchase that was made before the login goes to the account that logs in', async () => {
  const app = await start()
  app.startApplePay('com.zornelapp.vip30').catch(() => {})
  await app.settle()
  app.answer(null, purchase('6'))
  await app.settle()
  await app.enter(demoLogin)
  await app.settle()
  expect(app.user().vipTime).toBeGreaterThan(0)
})

test.each([
  ['the observer first', ['report', 'answer']],
  ['the call first', ['answer', 'report']],
  ['only the observer', ['report']],
] as const)('a purchase belongs to who began it, and is verified once: %s hears of it', async (_, order) => {
  const app = await start()
  await app.enter(demoLogin)
  const bought = app.startApplePay('com.zornelapp.vip30')
  await app.settle()
  for (const way of order) app[way](null, purchase('3'))
  await expect(bought).resolves.toEqual({ code: 1, msg: '支付成功' })
  await app.settle()
  expect([checks(), app.toasts, app.phone.crashReports]).toEqual([1, ['支付成功'], []])
})

test('a purchase that arrives after an account change waits for the account that began it', async () => {
  const app = await start()
  await app.enter(demoLogin)
  app.startApplePay('com.zornelapp.vip30').catch(() => {})
  await app.settle()
  await app.enter(memberLogin)
  app.report({}, purchase('4'))
  await app.settle()
  expect(checks()).toBe(0)
  await app.enter(demoLogin)
  await app.settle()
  expect(checks()).toBe(1)
  expect(app.user().vipTime).toBeGreaterThan(0)
})
