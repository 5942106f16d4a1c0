import { createSandbox, demoLogin } from '@/../sandbox'
import { setLogin } from '@/core/store'
import { startApp } from '@/testing/startApp'

const sandbox = createSandbox()
const purchase = (transactionIdentifier: string) => ({
  receiptData: 'receipt-com.zornelapp.vip30',
  transactionIdentifier,
})

/** Starts with a logged-in account on iOS and these paid purchases in the queue. */
async function start(...queue: ReturnType<typeof purchase>[]) {
  localStorage.clear()
  sandbox.reset()
  const app = startApp(sandbox)
  const { watchPurchases, verifyLostPurchases }: typeof import('./lostPurchases') = require('./lostPurchases')
  const { showToast }: typeof import('@/core/ports/toast') = require('@/core/ports/toast')
  const toast = new Promise<string>((tell) => {
    showToast.is((text) => {
      tell(text)
      return () => {}
    })
  })
  let observer = (_event: unknown, _purchase: ReturnType<typeof purchase>) => {}
  app.phone.modules.InAppPurchase = {
    iapUnverifyOrdersArray: [...queue],
    removePurchase: (done: (typeof queue)[0]) => queue.splice(queue.indexOf(done), 1),
    addTransactionObserverWithCallback: (callback: typeof observer) => {
      observer = callback
    },
  }
  await app.boot()
  await app.login(demoLogin.phone, demoLogin.code)
  return {
    ...app,
    queue,
    toast,
    watchPurchases,
    verifyLostPurchases,
    report: (event: unknown, of: ReturnType<typeof purchase>) => observer(event, of),
  }
}

test('a purchase that was never verified waits for the account, and is verified once', async () => {
  const app = await start(purchase('1'))
  app.watchPurchases()
  app.report({ state: 'restored' }, purchase('1'))
  expect(app.phone.crashReports).toEqual([])

  app.verifyLostPurchases()
  expect(await app.toast).toBe('漏单重试成功')
  expect(sandbox.requests().filter((request) => request.startsWith('POST apple_pay'))).toHaveLength(1)
  expect(app.queue).toEqual([])
  expect(app.phone.crashReports.map(({ error }) => error.message)).toEqual(['漏单一'])
})

test('a purchase whose receipt is refused stays in the queue for the next start', async () => {
  const app = await start()
  app.store.dispatch(setLogin())
  app.watchPurchases()
  sandbox.bend({ path: 'apple_pay', status: 400 })
  const paid = purchase('2')
  app.queue.push(paid)
  app.report({ receiptData: paid.receiptData, state: 'purchased' }, paid)
  expect(await app.toast).toBe('数据校验失败，请联系客服处理')
  expect(app.queue).toEqual([paid])
  expect(app.phone.crashReports[0]).toMatchObject({
    error: { message: '漏单二' },
    extras: { errMsg: '{"state":"purchased"}' },
  })
})
