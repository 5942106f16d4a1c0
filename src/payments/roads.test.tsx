import { demoLogin, memberLogin } from '@/../sandbox'
import type { AlipayOrder, WechatOrder } from '@/core/api'
import { DAY, MINUTE } from '@/core/utils/time'
import { launch, type PayingApp, sandbox } from '@/testing/launchPayingApp'

/** Every way to pay, on good days and bad ones. */

const wechatOrder = { amount: { total: 9800 }, description: '学期卡' }
const goodsOf = (id: string) => ({ detail: { goods_detail: [{ merchant_goods_id: id }] } }) as Partial<WechatOrder>
const alipayOrder: Partial<AlipayOrder> = {
  total_amount: '25',
  subject: '月卡',
  goods_detail: [{ goods_id: 'vip_buy_1', goods_name: '', quantity: '1', price: '25' }],
}
const course = { course_id: 302, class_id: 3020, course_name: '小侦探学推理', price: 2900 }

type Road = {
  name: string
  service: 'weChat' | 'alipay' | 'appStore'
  /** The days of membership that it sells; none for a course. */
  days?: number
  open: (app: PayingApp) => Promise<void>
  press: (app: PayingApp, times: number) => Promise<void>
  /** The route that a paid order ends on. A hosted page stays, and gets an answer. */
  end: string
}

const payPage = (name: string, service: Road['service'], days: number, ...choices: (string | RegExp)[]): Road => ({
  name: `the pay page, ${name}`,
  service,
  days,
  open: async (app) => {
    await app.open('paypage')
    // A renewal that has been signed is no longer there to choose.
    for (const choice of choices) if (app.shows(choice)) await app.press(choice)
  },
  press: (app, times) => app.press(/^支付.*解锁更多课程$/, times),
  end: 'paySuccess',
})

const roads: Road[] = [
  payPage('WeChat', 'weChat', 365, '微信支付'),
  payPage('Alipay', 'alipay', 180, /学期卡/, '支付宝支付'),
  payPage('Alipay renewal', 'alipay', 30, /连续包月/),
  payPage('App Store', 'appStore', 365, /年卡/),
  {
    name: 'the course checkout',
    service: 'weChat',
    open: (app) => app.open('coursePay', { courseInfo: course }),
    press: (app, times) => app.press('确定支付', times),
    end: 'coursePaySuccess',
  },
  {
    name: 'the promotion page',
    service: 'weChat',
    days: 30,
    open: (app) => app.open('webContentActivity'),
    press: async (app, times) => {
      for (let time = 0; time < times; time++) app.promotion()?.payByWeChat(31)
    },
    end: 'paySuccess',
  },
  {
    name: 'the hosted pay centre',
    service: 'weChat',
    days: 180,
    open: (app) => app.open('payCenter'),
    press: (app, times) => app.say('startWechatPay', { params: { ...wechatOrder, ...goodsOf('vip_buy_3') } }, times),
    end: 'payCenter',
  },
  {
    name: "the activity's offer",
    service: 'alipay',
    days: 30,
    open: (app) => app.open('payCenter'),
    press: (app, times) => app.say('startAlipay', { params: alipayOrder }, times),
    end: 'payCenter',
  },
  {
    name: 'the hosted pay centre, App Store',
    service: 'appStore',
    days: 365,
    open: (app) => app.open('payCenter'),
    press: (app, times) => app.say('startApplePay', { params: { apple_identifier: 'com.zornelapp.vip365' } }, times),
    end: 'payCenter',
  },
]

let app: PayingApp
const isIphone = ({ service }: Road) => service === 'appStore'

async function start(road: Road) {
  app = await launch(isIphone(road))
  await app.enter(demoLogin)
  await road.open(app)
}

const count = (request: RegExp) => sandbox.requests().filter((one) => request.test(one)).length

async function expectMembership(days: number) {
  const { expiration } = await app.get<{ expiration: number }>('vip/user_vip_info')
  expect(Math.ceil(expiration / DAY)).toBe(days)
  expect(Math.ceil(app.user().vipTime / DAY)).toBe(days)
}

/** The account has been charged once, the server has granted that once, and the app shows it. */
async function expectOneSale({ days, service }: Pick<Road, 'days' | 'service'>, orders = 1) {
  if (service !== 'appStore') expect([count(/preorder|sign$|share_order/), count(/ask\/pay/)]).toEqual([orders, 1])
  if (days) await expectMembership(days)
  else {
    const formal = { course_pack_id: course.course_id }
    const { course_packs } = await app.post<{ course_packs: unknown[] }>('py/course/catalogue/formal', formal)
    expect(course_packs).toMatchObject([{ is_buy: true }])
  }
}

/** Analytics has heard each step of a payment on the pay page once, in its order and from the page where it happened. */
function expectReports(road: Road) {
  if (!road.name.startsWith('the pay page')) return
  const reports = app.phone.events.map(([, name, about]) => [name, Object(about).page_name])
  expect(reports.filter(([name]) => /^(order_CREATE|(go)?pay_success)$/.test(name))).toEqual([
    ['order_CREATE', '会员支付页'],
    ['gopay_success', '会员支付页'],
    ...(isIphone(road) ? [] : [['pay_success', '支付成功页']]),
  ])
}

/** What the server is asked to confirm a payment. */
const confirmation = ({ service }: Road) =>
  ({ weChat: 'wx_pay/order', alipay: 'alipay/order', appStore: 'apple_pay' })[service]

/** Whether the page that sold something has shown or been told that it is paid. If not, an impatient parent pays again. */
const hasHeard = ({ end }: Road) => (end === 'payCenter' ? app.replies.at(-1)?.code === 1 : app.top() === end)

/** Lets time pass in which the phone lies in a drawer. */
const skip = (ms: number) => jest.setSystemTime(Date.now() + ms)

describe.each(roads)('$name', (road) => {
  test('paid and confirmed, with two presses', async () => {
    await start(road)
    await road.press(app, 2)
    await app.pass(10_000)
    await expectOneSale(road)
    expect(app.toasts.filter((text) => text.includes('成功'))).toEqual(['支付成功'])
    expect(app.top()).toBe(road.end)
    if (road.end === 'payCenter') expect(app.replies).toEqual(Array(2).fill({ code: 1, msg: '支付成功' }))
    expectReports(road)
  })

  test.each([
    ['the server hears of the payment late', isIphone(road) ? { status: 500 } : { body: { trade_state: 'NOTPAY' } }],
    ['the responses are lost', { lost: true }],
  ])('%s', async (_, trouble) => {
    await start(road)
    sandbox.bend({ path: confirmation(road), ...trouble })
    for (let press = 0; press < 2; press++) {
      await road.press(app, 1)
      await app.pass(25_000)
    }
    expect(app.toasts.join()).not.toMatch(/取消|支付失败|支付成功/)
    sandbox.unbend()
    await app.pass(35_000)
    if (!hasHeard(road)) await road.press(app, 1)
    await app.pass(10_000)
    await expectOneSale(road)
    expect(app.top()).toBe(road.end)
    expect(app.replies.filter(({ code }) => code === 1)).toHaveLength(road.end === 'payCenter' ? 1 : 0)
    expectReports(road)
  })

  test('never confirmed, and bought two days later', async () => {
    await start(road)
    if (isIphone(road)) sandbox.bend({ path: confirmation(road), status: 500 })
    else app.phone[road.service].nextPay = 'unconfirmed' as never
    await road.press(app, 1)
    await app.pass(25_000)
    await road.press(app, 1)
    await app.pass(25_000)
    expect(app.user().vipTime).toBe(0)

    skip(2 * DAY)
    sandbox.unbend()
    await road.press(app, 1)
    await app.pass(10_000)
    await expectOneSale(road, 2)
    expect(hasHeard(road)).toBe(true)
  })

  if (!isIphone(road))
    test.each([
      ['refuses to tell', { status: 404, code: 4040003 }],
      ['calls it open, in Alipay’s words', { body: { trade_state: 'WAIT_BUYER_PAY' } }],
    ])('nobody has paid, and the server %s: the next press pays', async (_, answer) => {
      await start(road)
      app.phone[road.service as 'weChat'].nextPay = 'unanswered'
      sandbox.bend({ path: confirmation(road), ...answer })
      await road.press(app, 1)
      await app.pass(10_000)
      await road.press(app, 1)
      await app.pass(20_000)
      sandbox.unbend()
      await app.pass(10_000)
      await expectOneSale(road, 2)
      expect(hasHeard(road)).toBe(true)
    })

  test('the app was killed while the pay service was in front', async () => {
    await start(road)
    app.phone[road.service].nextPay = 'unheard'
    await road.press(app, 1)
    await app.pass(1000)

    sandbox.bend({ path: confirmation(road), away: true })
    app = await launch(isIphone(road))
    await road.open(app)
    await road.press(app, 1)
    await app.pass(4000)
    sandbox.unbend()
    await app.pass(40_000)
    await expectOneSale(road)
  })

  test('another account logs in before the server has confirmed', async () => {
    await start(road)
    sandbox.bend({ path: confirmation(road), status: 500 })
    await road.press(app, 1)
    await app.pass(1000)
    await app.enter(memberLogin)
    expect(app.layer.isShown).toBe(false)
    const { vipTime } = app.user()
    sandbox.unbend()
    await app.pass(40_000)
    expect(app.user().vipTime).toBe(vipTime)

    await app.enter(demoLogin)
    await app.pass(10_000)
    await expectOneSale(road)
  })
})

test.each(roads.filter(({ days = 0, name }) => days > 30 && !name.includes('offer')))(
  '$name: the same is bought again on purpose, a minute and three days later',
  async (road) => {
    await start(road)
    for (const [index, pause] of [0, 60_000, 3 * DAY].entries()) {
      skip(pause)
      await app.open('index')
      await road.open(app)
      await road.press(app, 1)
      await app.pass(10_000)
      await expectMembership((road.days ?? 0) * (index + 1) - (index === 2 ? 3 : 0))
    }
  },
)

/** The family's other device makes the account a member. */
const joinElsewhere = () => app.post('vip/redeem_code', { redeem_code: 'TAVRIN365' })

// The promotion page sells only to new buyers.
test.each(roads.filter(({ days, name }) => days && !name.includes('promotion')))(
  '$name: who became a member elsewhere hears so, and renews at the next press',
  async (road) => {
    await start(road)
    await joinElsewhere()
    await road.press(app, 2)
    await app.pass(500)
    await road.press(app, 1)
    await app.pass(10_000)
    await expectMembership(365)
    expect(app.toasts).toContain('您的账号已经是会员，续费请再次支付')

    await road.press(app, 1)
    await app.pass(10_000)
    await expectMembership(365 + (road.days ?? 0))
  },
)

test('a pay page that has learned of each new membership by itself still tells who presses first', async () => {
  const [road] = roads as [Road]
  const reload = () => Promise.all([app.pass(5000), app.store.dispatch(app.setUserInfoAsync())])
  const tellDays = (days: number) => sandbox.bend({ path: 'vip/user_vip_info', body: { expiration: days * DAY } })
  tellDays(1)
  await start(road)
  for (const times of [1, 2]) {
    // The last one ends, and the family buys another.
    sandbox.unbend()
    tellDays(0)
    await reload()
    sandbox.unbend()
    if (times === 1) await joinElsewhere()
    await reload()

    await road.press(app, 1)
    await app.pass(10_000)
    await expectMembership(365)
    expect(app.toasts).toEqual(Array(times).fill('您的账号已经是会员，续费请再次支付'))
  }
})

test('while the server does not say who is a member, no membership is sold', async () => {
  const [road] = roads as [Road]
  await start(road)
  await joinElsewhere()
  sandbox.bend({ path: 'vip/user_vip_info', away: true })
  await road.press(app, 1)
  await app.pass(20_000)
  expect(app.toasts).toEqual(['暂未确认会员信息，没有扣款，请重试'])
  expect(count(/preorder/)).toBe(0)
})

describe('an order in doubt', () => {
  const [road] = roads as [Road]

  async function pressInDoubt() {
    await start(road)
    app.phone.weChat.nextPay = 'unconfirmed'
    await road.press(app, 1)
    await app.pass(25_000)
  }

  test.each([
    ['forward', 2 * DAY, -2 * DAY, 1],
    ['back', -365 * DAY, 367 * DAY, 2],
  ])('blocks a second sale for a day, also when the clock is set %s', async (_, clock, ahead, orders) => {
    await pressInDoubt()
    skip(clock)
    sandbox.setAhead(ahead)
    await road.press(app, 1)
    await app.pass(30_000)
    expect(count(/preorder/)).toBe(orders)
  })

  test('that proves paid after three days is granted, and said once', async () => {
    await pressInDoubt()
    skip(3 * DAY)
    await app.confirmFirst()
    const toasts: string[] = []
    for (let day = 0; day < 3; day++) {
      app = await launch()
      await app.pass(5000)
      toasts.push(...app.toasts)
    }
    expect(toasts).toEqual(['支付成功'])
    await expectOneSale(road)
  })

  test('still counts when the storage fails for a moment', async () => {
    await pressInDoubt()
    await app.confirmFirst()
    const read = Storage.prototype.getItem
    let failures = 0
    jest.spyOn(Storage.prototype, 'getItem').mockImplementation(function (this: Storage, key) {
      if (key.includes('openOrders') && failures++ === 0) throw new Error('The storage is busy')
      return read.call(this, key)
    })
    app = await launch()
    await road.open(app)
    await road.press(app, 1)
    await app.pass(30_000)
    expect(failures).toBeGreaterThan(0)
    await expectOneSale(road)
    jest.restoreAllMocks()
  })

  test.each([false, true])(
    'is no news for the document that the web view shows by then, until that sells the same; restart: %s',
    async (isRestarted) => {
      const shop = roads.find(({ end }) => end === 'payCenter') as Road
      await start(shop)
      sandbox.bend({ path: 'wx_pay/order', lost: true })
      await shop.press(app, 1)
      await app.pass(25_000)
      app.webView.document = 'another'
      sandbox.unbend()
      await app.pass(20_000)
      expect(app.toasts).toContain('支付成功')
      expect(app.replies).toEqual([{ code: -1, msg: '正在查询支付结果，请稍后' }])

      if (isRestarted) {
        app = await launch()
        await app.pass(5000)
        await shop.open(app)
      }
      await shop.press(app, 1)
      await app.pass(1000)
      expect(app.replies.at(-1)).toEqual({ code: 1, msg: '支付成功' })
      await expectOneSale(shop)
    },
  )

  test('is told to a page whose callback exists for one reply', async () => {
    const shop = roads.find(({ end }) => end === 'payCenter') as Road
    await start(shop)
    sandbox.bend({ path: 'wx_pay/order', lost: true })
    await app.say('useWechatpay', { params: { ...wechatOrder, ...goodsOf('vip_buy_3') } })
    await app.pass(25_000)
    sandbox.unbend()
    await app.pass(20_000)
    expect(app.replies.map(({ code }) => code)).toEqual([-1, 1])
  })

  test('of a course does not end the sale of a membership', async () => {
    const checkout = roads.find(({ days }) => !days) as Road
    await start(checkout)
    sandbox.bend({ path: 'wx_pay/order', lost: true })
    await checkout.press(app, 1)
    await app.pass(25_000)
    await road.open(app)
    sandbox.unbend()
    await road.press(app, 1)
    await app.pass(10_000)
    expect(app.top()).toBe('paySuccess')
    await expectMembership(365)
  })
})

test.each(['weChat', 'appStore'] as const)(
  '%s: who has paid, and presses again and again while the server is silent, hears of it soon after that',
  async (service) => {
    const road = roads.find((one) => one.service === service) as Road
    await start(road)
    sandbox.bend({ path: confirmation(road), lost: true })
    for (let press = 0; press < 8; press++) {
      await road.press(app, 1)
      await app.pass(press === 0 ? 25_000 : 500)
    }
    expect(hasHeard(road)).toBe(false)
    sandbox.unbend()
    await app.pass(30_000)
    expect(hasHeard(road)).toBe(true)
  },
)

test("an iPhone's unfinished purchase goes to who made it, not to who buys the same next", async () => {
  const road = roads.find(({ service }) => service === 'appStore') as Road
  await start(road)
  sandbox.bend({ path: 'apple_pay', status: 500 })
  await road.press(app, 1)
  await app.pass(1000)
  await app.enter(memberLogin)
  sandbox.unbend()
  const { vipTime } = app.user()
  await app.open('index')
  await road.open(app)
  await road.press(app, 1)
  await app.pass(10_000)
  expect(app.toasts.at(-1)).toBe('请登录当时购买的账号，完成这笔购买')
  expect(app.user().vipTime).toBe(vipTime)

  await app.enter(demoLogin)
  await app.pass(10_000)
  await expectOneSale(road)
})

test('a membership that the server grants some seconds after the payment', async () => {
  const [road] = roads as [Road]
  await start(road)
  sandbox.bend({ path: 'vip/user_vip_info', body: { expiration: 0 } })
  await road.press(app, 1)
  while (app.top() !== road.end) await app.pass(500)
  await app.pass(3000)
  expect(app.user().isVip).toBe(false)
  const { taskApi }: typeof import('@/core/api') = require('@/core/api')
  await taskApi.getTaskList()
  sandbox.unbend()
  while (!app.user().isVip) await app.pass(500)
  // A response from before the grant isn't shared any more.
  await taskApi.getTaskList()
  expect(count(/task\/all/)).toBe(2)
  await app.pass(10_000)
  await expectOneSale(road)
})

test('a hosted page that sells what is paid, and not granted yet, hears that it is paid, and another membership isn’t', async () => {
  const shop = roads.find(({ end }) => end === 'payCenter') as Road
  await start(shop)
  sandbox.bend({ path: 'vip/user_vip_info', body: { expiration: 0 } })
  await shop.press(app, 1)
  await app.pass(10_000)
  app.webView.document = 'another'
  await shop.press(app, 1)
  await app.pass(5000)
  expect(app.toasts.at(-1)).toBe('已经支付成功，开通需要几分钟，请稍后')
  expect(app.replies).toEqual(Array(2).fill({ code: 1, msg: '支付成功' }))
  app.say('startWechatPay', { params: { ...wechatOrder, ...goodsOf('vip_buy_9') } }, 1)
  await app.pass(5000)
  expect(app.replies.at(-1)).toEqual({ code: -1, msg: '正在查询支付结果，请稍后' })
  expect(count(/ask\/pay/)).toBe(1)
})

test.each(['微信支付', '支付宝支付', '请家长支付'])('a course that another device has bought: %s', async (way) => {
  const road = roads.find(({ days }) => !days) as Road
  await start(road)
  await app.press(way)
  const refusal = { method: 'POST', status: 400, msg: '已经报名这门课程' }
  for (const path of ['wx_pay/py_', 'alipay/py_']) sandbox.bend({ path, ...refusal })
  await road.press(app, 1)
  await app.pass(1000)
  expect(app.toasts).toEqual(['正在发起支付', '已经报名这门课程'])
})

test.each(['weChat', 'alipay'] as const)('%s opens once for who presses twice and then cancels', async (service) => {
  const road = roads.find((one) => one.service === service) as Road
  await start(road)
  const pay = jest.fn(
    () => new Promise((done) => setTimeout(done, 7000, service === 'alipay' ? { resultStatus: '6001' } : -2)),
  )
  Object.assign(Object(app.phone.modules[service === 'alipay' ? 'Alipay' : 'WeChat']), { pay, sendPayRequest: pay })
  await road.press(app, 1)
  await app.pass(5000)
  await road.press(app, 1)
  await app.pass(30_000)
  expect(pay).toHaveBeenCalledTimes(1)
  await road.press(app, 1)
  await app.pass(1000)
  expect(pay).toHaveBeenCalledTimes(2)
})

/** Pays in WeChat, and starts the app anew before it has heard of that. */
async function payUnheard(road: Road) {
  await start(road)
  app.phone.weChat.nextPay = 'unheard'
  await road.press(app, 1)
  await app.pass(1000)
  app = await launch()
}

test('a page that was opened after the payment first shows it, and sells the same again only after that', async () => {
  const [road] = roads as [Road]
  await payUnheard(road)
  await road.open(app)
  while (!app.toasts.includes('支付成功')) await app.pass(500)
  expect(app.top()).toBe('paypage')
  await app.pass(30_000)
  await app.wait(10 * MINUTE)
  await road.press(app, 1)
  await app.pass(1000)
  expect(app.top()).toBe('paySuccess')
  await expectOneSale(road)

  await road.open(app)
  await road.press(app, 1)
  await app.pass(10_000)
  await expectMembership(730)
})

test('after a payment that no page has shown, another membership is sold at once', async () => {
  const [road] = roads as [Road]
  await start(road)
  sandbox.bend({ path: confirmation(road), lost: true })
  await app.press(/学期卡/)
  await road.press(app, 1)
  await app.open('index')
  await app.pass(25_000)
  sandbox.unbend()
  await app.pass(20_000)
  expect(app.toasts).toContain('支付成功')
  await road.open(app)
  await app.press(/年卡/)
  await road.press(app, 1)
  await app.pass(10_000)
  expect(app.top()).toBe('paySuccess')
  await expectMembership(180 + 365)
})

test('who leaves while the order is being placed, comes back and presses again, pays once', async () => {
  const road = roads.find(({ name }) => name === 'the hosted pay centre') as Road
  await start(road)
  sandbox.bend({ path: 'wx_pay/preorder', delay: 3000, times: 1 })
  await road.press(app, 1)
  await app.back()
  await road.open(app)
  await road.press(app, 1)
  await app.pass(15_000)
  expect(app.replies.at(-1)).toEqual({ code: 1, msg: '支付成功' })
  await expectOneSale(road, 2)
})

test('after the app was killed, a payment also shows when nobody presses to pay again', async () => {
  const [road] = roads as [Road]
  await payUnheard(road)
  await app.pass(20_000)
  await expectOneSale(road)
  expect(app.toasts).toContain('支付成功')
})

test.each([
  ['微信支付', ['正在查询支付结果，请稍后']],
  ['请家长支付', []],
])('the course checkout says one thing at a time: %s', async (way, left) => {
  const road = roads.find(({ name }) => name === 'the course checkout') as Road
  await start(road)
  await app.press(way)
  await road.press(app, 1)
  expect(app.toasts).toContain('正在发起支付')
  await app.pass(1000)
  expect([...app.openToasts]).toEqual(left)
})

/** The order number in the link that a friend gets. */
function sharedOrder() {
  const [, share] = app.phone.weChat.calls.find(([name]) => name === '_shareUrlToWx') ?? []
  const page = new URL(new URL(Object(share).webUrl).searchParams.get('redirect_uri') ?? '')
  const order = atob(page.searchParams.get('dljson')?.replaceAll(' ', '+') ?? '')
  return JSON.parse(decodeURIComponent(order)).out_trade_no
}

describe.each([
  { ...payPage('', 'weChat', 365, '家长代付'), name: "a membership's QR code", shown: 'qrCodePayBox' },
  { ...payPage('', 'weChat', 365, '请微信好友代付'), name: 'a link for a friend', shown: 'paypage' },
  {
    ...(roads.find(({ days }) => !days) as Road),
    name: "a course's QR code",
    open: async () => {
      await app.open('coursePay', { courseInfo: course })
      await app.press('请家长支付')
    },
    shown: 'courseQrcodePay',
  },
])('$name, paid on another phone', ({ shown, ...road }) => {
  const orderNumber = () =>
    shown === 'paypage' ? sharedOrder() : new URL(sandbox.lastQrOrder()).searchParams.get('order')
  const pay = (number = orderNumber()) => fetch(`${location.origin}/ask/pay?order=${number}`, { method: 'POST' })
  const isPageBelow = shown !== 'paypage'

  test.each([
    ['while its page is open', async () => {}, road.end],
    ['after the child has gone back', async () => void (isPageBelow && (await app.back())), road.end],
    [
      'after its order was called closed for a moment',
      async () => {
        sandbox.bend({ path: 'wx_pay/order', body: { trade_state: 'CLOSED' } })
        await app.pass(20_000)
        sandbox.unbend()
      },
      road.end,
    ],
    ['after the child has left', () => app.open('index'), 'index'],
    [
      'after the app was closed',
      async () => {
        app = await launch()
      },
      'index',
    ],
  ])('%s', async (_, meanwhile, end) => {
    await start(road)
    await road.press(app, 2)
    await app.pass(1000)
    expect(app.top()).toBe(shown)
    const number = orderNumber()
    await meanwhile()
    await pay(number)
    await app.pass(35_000)
    await expectOneSale(road)
    expect(app.top()).toBe(end)
  })

  test('while the child reads something else: the page shows it when the child comes back', async () => {
    await start(road)
    await road.press(app, 1)
    await app.pass(1000)
    if (isPageBelow) await app.back()
    await app.open('userProto')
    await pay()
    await app.pass(35_000)
    expect(app.top()).toBe('userProto')
    await app.back()
    expect(app.top()).toBe(road.end)
    await expectOneSale(road)
  })

  if (road.days)
    test('while the app was closed: ten minutes later the child’s own payment is a renewal', async () => {
      await start(road)
      await road.press(app, 1)
      await app.pass(1000)
      const number = orderNumber()
      app = await launch()
      await pay(number)
      await app.pass(35_000)
      await app.wait(10 * MINUTE)
      await app.open('paypage')
      await app.press('微信支付')
      await road.press(app, 1)
      await app.pass(10_000)
      expect([app.top(), count(/ask\/pay/)]).toEqual(['paySuccess', 2])
    })

  test('nobody pays, and two days later the parent does', async () => {
    await start(road)
    await road.press(app, 1)
    await app.pass(1000)
    if (isPageBelow) await app.back()
    skip(2 * DAY)
    await app.press('微信支付')
    await road.press(app, 1)
    await app.pass(10_000)
    await expectOneSale(road, 2)
    expect(app.top()).toBe(road.end)
  })
})
