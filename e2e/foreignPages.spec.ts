import type { Page } from '@playwright/test'
import { demoLogin } from '../sandbox'
import { button, expect, expectRoute, show, test } from './app'

/** Opens a page of the sandbox under its second host name, which is none of the app's own. */
async function foreignPage(page: Page, route: string, params: (address: string) => object) {
  // Browsers compare host names as written, so the same server under another name is another
  // origin. This needs a page opened under localhost; otherwise replace changes nothing.
  const address = `${new URL(page.url()).origin.replace('localhost', '127.0.0.1')}/Test`
  await show(page, route, params(address))
  const frameOf = () => page.frames().find((frame) => frame.url() === address)
  await expect.poll(frameOf).toBeTruthy()
  // The poll has already seen the frame; the main frame is there to satisfy the type.
  const frame = frameOf() ?? page.mainFrame()
  await frame.waitForFunction('window.__isApp__')
  return frame
}

test('a foreign page can neither pay nor read who the user is', async ({ page, enter, sandbox }) => {
  await enter()
  const frame = await foreignPage(page, 'WebContentUniversal', (webUrl) => ({ webUrl }))
  // The key names the global function that receives the reply, so window.paid has to be set before
  // the payment is asked for.
  const reply = await frame.evaluate(`new Promise((done) => {
    window.paid = done
    startWechatPay({ key: 'paid', id: 1 })
  })`)
  expect(reply).toBe('{"code":-1}')
  // The refusal alone would not show that nothing was sent, so the server's list is checked as
  // well.
  expect(sandbox.requests().filter((request) => request.includes('wx_pay'))).toEqual([])

  // The bare name is window.name, a place that any script in the frame can read. Undefined values
  // become empty text in join() and pass.
  const readable = await frame.evaluate('[name, window.__phoneNum__, window.__userName__].join()')
  expect(readable).not.toMatch(new RegExp(`${demoLogin.phone}|小狐狸`))

  // A link to one of the app's own pages leads to a document that may know.
  const own = `${new URL(page.url()).origin}/Test`
  await frame.evaluate((address) => location.assign(address), own)
  // While the frame changes its document, evaluating in it can fail. The catch turns that into a
  // value that does not match, and the poll goes on.
  const phoneNumber = () =>
    page
      .frame({ url: own })
      ?.evaluate('window.__phoneNum__')
      .catch(() => 'still loading')
  await expect.poll(phoneNumber).toBe(demoLogin.phone)
})

test('a foreign page opens no account screen and logs nobody out', async ({ page, enter }) => {
  await enter()
  const frame = await foreignPage(page, 'courseAdvView', (webUrl) => ({ webUrl }))
  // The reset mixes unitList with other routes and a loginOut parameter. Of these, unitList is the
  // one that has to end up open.
  await frame.evaluate(`
    navigate('deleteAccount', {})
    redirect('phonebind', {})
    reset(0, [{ name: 'index' }, { name: 'index', params: { loginOut: true } }, { name: 'unitList' }, { name: 'envConfig' }])
  `)
  await expectRoute(page, 'unitList')
  await expect(page.getByRole('button', { name: /第1单元/ })).toBeVisible()
  expect(await page.evaluate(() => window.phone.pushAlias)).not.toBe('')
  await expectRoute(page, 'unitList')
})

test('on an iPhone every hosted page can be left while its site is silent', async ({ page, enter }) => {
  test.slow()
  await enter('os=ios')
  const own = new URL(page.url()).origin
  const foreign = own.replace('localhost', '127.0.0.1')
  // A handler that returns without answering leaves the request hanging, which is how the site
  // stays silent. Requests other than documents go on to the next handler.
  await page.route(/practise|Test|notice|payCenter/, (route) =>
    route.request().resourceType() === 'document' ? undefined : route.fallback(),
  )
  for (const [route, params] of [
    ['webContent', { zsd: '凑十法', grade: 1, updown: 1, practisetype: 0 }],
    ['webContent', { type: 'activity', activityUrl: `${foreign}/Test` }],
    ['webContentForNotice', { url: `${own}/notice` }],
    ['payCenter', {}],
  ] as const) {
    await show(page, route, params)
    await expect(page.getByRole('progressbar', { name: '加载中' })).toBeVisible()
    await button(page, '返回').click()
    await expectRoute(page, 'index')
  }
})
