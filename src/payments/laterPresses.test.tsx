import { demoLogin } from '@/../sandbox'
import { memberships } from '@/../sandbox/content/memberships'
import { orderOf } from '@/../sandbox/orders'
import { HOUR, MINUTE } from '@/core/utils/time'
import { launch, type PayingApp, sandbox } from '@/testing/launchPayingApp'

/** What a press to pay does, when it isn't the first one or when something has changed. */

/** While it is a list, the server calls orders paid, and grants nothing before `grantAll`. */
let heldGrants: (() => void)[] | undefined

function grantAll() {
  for (const grant of heldGrants ?? []) grant()
  heldGrants = undefined
}

// The fakes of the pay services report to the server.
global.fetch = async (address, init) => {
  const held = heldGrants
  if (held) {
    const order = orderOf(new URL(String(address)).searchParams.get('order'), Date.now())
    const { grant } = order
    order.grant = (paidAt) => void held.push(() => grant(paidAt))
  }
  return sandbox.fetch(new Request(address, init))
}

let app: PayingApp

async function start() {
  app = await launch()
  await app.enter(demoLogin)
}

const course = { course_id: 302, class_id: 3020, course_name: '小侦探学推理', price: 2900 }
const PAY = /^支付.*解锁更多课程$/

const membershipPage = {
  open: () => app.open('paypage'),
  press: () => app.press(PAY),
  end: 'paySuccess',
}
const courseCheckout = {
  open: () => app.open('coursePay', { courseInfo: course }),
  press: () => app.press('确定支付'),
  end: 'coursePaySuccess',
}

/** How often WeChat's or Alipay's cashier has opened in this run of the app. */
const cashiers = () =>
  [...app.phone.weChat.calls, ...app.phone.alipay.calls].filter(([name]) => name === 'sendPayRequest' || name === 'pay')
    .length
/** Payments that have reached the server. */
const charges = () => sandbox.requests().filter((one) => one === 'POST /ask/pay').length

beforeEach(() => {
  heldGrants = undefined
})

/** Resolves to after how many seconds this holds, at the latest after half a minute. */
async function secondsUntil(holds: () => boolean) {
  let seconds = 0
  for (; seconds < 30 && !holds(); seconds += 0.5) await app.pass(500)
  return seconds
}

/** A parent opens the cashier, pays nothing, and comes back by the app switcher: the app hears nothing. */
async function lookAtCashier(way: string, ms = 5000) {
  await start()
  await app.open('paypage')
  await app.press(way)
  for (const service of [app.phone.weChat, app.phone.alipay]) service.nextPay = 'unanswered'
  await app.press(PAY)
  await app.pass(1000)
  expect(cashiers()).toBe(1)
  await app.leaveFor(ms)
  for (const service of [app.phone.weChat, app.phone.alipay]) service.nextPay = 'paid'
}

describe('an order that was opened, and whose result nobody has reported', () => {
  test.each([
    ['微信支付', 'two minutes', 2 * MINUTE, false],
    ['微信支付', 'three hours', 3 * HOUR, false],
    ['支付宝支付', 'three hours', 3 * HOUR, false],
    ['微信支付', 'three hours and a restart', 3 * HOUR, true],
  ])('%s: after %s, the next press opens the cashier at once', async (way, _, pause, isRestarted) => {
    await lookAtCashier(way)
    await app.wait(pause)
    if (isRestarted) {
      app = await launch()
      await app.wait(2 * MINUTE)
      await app.open('paypage')
      await app.press(way)
    }
    const before = cashiers()
    await app.press(PAY)
    expect(await secondsUntil(() => cashiers() > before)).toBeLessThan(4)
    await app.pass(10_000)
    expect([app.top(), charges()]).toEqual(['paySuccess', 1])
  })

  test('who has paid after five minutes in WeChat, and presses before the server knows, pays once', async () => {
    await lookAtCashier('微信支付', 5 * MINUTE)
    await app.press(PAY)
    await app.pass(6000)
    await app.confirmFirst()
    await app.pass(25_000)
    expect([app.top(), cashiers(), charges()]).toEqual(['paySuccess', 1, 1])
  })

  test('shows as paid by itself, also when the server hears of it after a look-up', async () => {
    await lookAtCashier('微信支付')
    app.phone.weChat.nextPay = 'cancelled'
    await app.press(PAY)
    await app.pass(25_000)
    expect(cashiers()).toBe(2)
    await app.confirmFirst()
    await app.pass(20_000)
    expect([app.top(), charges()]).toEqual(['paySuccess', 1])
  })

  test('shows as paid some seconds after a return by the app switcher', async () => {
    await start()
    await app.open('paypage')
    app.phone.weChat.nextPay = 'unheard'
    await app.press(PAY)
    await app.pass(1000)
    await app.leaveFor(5000)
    expect(await secondsUntil(() => app.top() === 'paySuccess')).toBeLessThan(10)
  })
})

describe('a press that joins one which still waits for the server', () => {
  const press = () => {
    const goods = { detail: { goods_detail: [{ merchant_goods_id: 'vip_buy_3' }] } }
    return app.say('startWechatPay', { params: { amount: { total: 9800 }, description: '学期卡', ...goods } })
  }

  beforeEach(async () => {
    await start()
    await app.open('payCenter')
    sandbox.bend({ path: 'wx_pay/preorder', delay: 14_000, times: 1 })
    await press()
  })

  test('after an absence gets to the cashier', async () => {
    await app.leave()
    await app.pass(11_000)
    await app.comeBack()
    await press()
    await app.pass(15_000)
    expect([cashiers(), charges()]).toEqual([1, 1])
  })

  test('whose page was left opens no cashier after an absence', async () => {
    await app.back()
    await app.open('payCenter')
    await press()
    await app.leave()
    await app.pass(MINUTE)
    await app.comeBack()
    await app.pass(5000)
    expect([cashiers(), app.toasts]).toEqual([0, ['暂未确认会员信息，没有扣款，请重试']])
  })
})

describe('no cashier opens over what the user has gone to', () => {
  test('during the look-up: she hears of it when she is back', async () => {
    await lookAtCashier('微信支付')
    await app.press(PAY)
    await app.pass(5000)
    await app.leave()
    await app.pass(30_000)
    const heard = app.toasts.length
    await app.comeBack()
    await app.pass(3000)
    expect(cashiers()).toBe(1)
    expect(app.toasts.slice(heard)).toEqual(['正在查询支付结果，请稍后'])
  })

  describe.each([
    ['the order is placed', 'wx_pay/preorder', '支付遇到问题了， 请稍后重试'],
    ['the membership is asked for', 'vip/user_vip_info', '暂未确认会员信息，没有扣款，请重试'],
  ])('while %s', (_, path, refusal) => {
    test.each([
      ['a notification: it opens after that', () => app.pass(6000), 1, []],
      ['another app: she is asked to try again', () => app.pass(MINUTE), 0, [refusal]],
      [
        'another app, which suspends this one: the same',
        async () => void jest.setSystemTime(Date.now() + MINUTE),
        0,
        [refusal],
      ],
    ])('for %s', async (_, lookAway, opened, told) => {
      await start()
      await app.open('paypage')
      sandbox.bend({ path, delay: 3000 })
      app.phone.weChat.nextPay = 'unanswered'
      await app.press(PAY)
      await app.pass(1000)
      await app.leave()
      await lookAway()
      expect(cashiers()).toBe(0)
      await app.comeBack()
      await app.pass(3000)
      expect([cashiers(), app.toasts]).toEqual([opened, told])
    })
  })
})

test.each([
  ['paid', 0],
  ['cancelled', -2],
])(
  'WeChat calls an order %s after the server has called it paid: it stays paid, and that is said once',
  async (_, result) => {
    await start()
    await app.open('paypage')
    const sendPayRequest = async ({ notifyUrl }: { notifyUrl: string }) => {
      await fetch(notifyUrl, { method: 'POST' })
      return new Promise((report) => setTimeout(report, 25_000, result))
    }
    Object.assign(Object(app.phone.modules.WeChat), { sendPayRequest })
    await app.press(PAY)
    await app.pass(MINUTE)
    expect([app.top(), app.toasts.filter((text) => text === '支付成功')]).toEqual(['paySuccess', ['支付成功']])
    expect(app.phone.events.filter(([, name]) => name === 'gopay_success')).toHaveLength(1)
    expect(app.layer.shownFor).toBe(0)
  },
)

describe('the poll after a payment', () => {
  test('gives the screen back soon when the line swallows all responses', async () => {
    await start()
    await app.open('paypage')
    sandbox.bend({ path: 'wx_pay/order', delay: HOUR })
    await app.press(PAY)
    await app.pass(40_000)
    expect(app.layer.shownFor).toBeLessThan(28_000)
  })

  test('hears its last query out on a slow line', async () => {
    await start()
    await app.open('paypage')
    sandbox.bend({ path: 'wx_pay/order', delay: 10_000 })
    app.phone.weChat.nextPay = 'unconfirmed'
    await app.press(PAY)
    // The sandbox calls an order unpaid at the next query, and paid only at the last one.
    await app.pass(14_000)
    await app.confirmFirst()
    expect(await secondsUntil(() => app.top() === 'paySuccess')).toBeLessThan(16)
  })
})

test.each([
  ['she waits', async () => {}],
  [
    'the app is started again',
    async () => {
      app = await launch()
    },
  ],
  ['the phone lies in a drawer for ten minutes', () => app.leaveFor(10 * MINUTE)],
])('a membership that is granted minutes after its payment opens by itself: %s', async (_, meanwhile) => {
  heldGrants = []
  await start()
  await app.open('paypage')
  await app.press(PAY)
  await app.pass(45_000)
  await meanwhile()
  await app.pass(5000)
  grantAll()
  expect(app.user().isVip).toBe(false)
  await app.wait(MINUTE)
  expect(app.user().isVip).toBe(true)
})

describe.each([
  ['a membership', membershipPage],
  ['a course', courseCheckout],
])('%s that is paid, and not granted yet', (_, page) => {
  test.each([false, true])('is not sold again until half an hour has passed; restart: %s', async (isRestarted) => {
    heldGrants = []
    await start()
    await page.open()
    await page.press()
    expect(await secondsUntil(() => app.top() === page.end)).toBeLessThan(30)
    if (isRestarted) app = await launch()
    await app.wait(MINUTE)

    await page.open()
    const heard = app.toasts.length
    await page.press()
    await app.pass(25_000)
    expect(charges()).toBe(1)
    expect(app.toasts.slice(heard).join()).toMatch(/开通|报名|(支付|付款)成功|已.{0,3}(支付|付款)/)

    await app.wait(31 * MINUTE)
    if (app.top() === 'index') await page.open()
    await page.press()
    await app.pass(25_000)
    expect(charges()).toBe(2)
  })
})

test.each([
  ['at once', 0],
  ['a minute late', MINUTE],
])('who has got the membership, %s, renews it when she likes, also after a restart', async (_, delay) => {
  heldGrants = []
  await start()
  await app.open('paypage')
  await app.press(PAY)
  if (delay === 0) grantAll()
  await app.pass(10_000)
  expect([app.top(), charges()]).toEqual(['paySuccess', 1])
  await app.wait(delay)
  grantAll()

  for (const times of [2, 3]) {
    await app.open('paypage')
    await app.press(PAY)
    await app.pass(10_000)
    // Whom the page took for no member is told at the first press.
    if (charges() < times) await app.press(PAY)
    await app.pass(10_000)
    expect([app.top(), charges()]).toEqual(['paySuccess', times])
    app = await launch()
  }
})

test('a renewal that is paid, and not granted yet, is not sold again either', async () => {
  await start()
  await app.open('paypage')
  await app.press(PAY)
  await app.pass(10_000)
  await app.wait(HOUR)
  heldGrants = []
  for (let presses = 0; presses < 2; presses++) {
    await app.open('paypage')
    await app.press(PAY)
    await app.pass(25_000)
    await app.wait(MINUTE)
  }
  expect(charges()).toBe(2)
})

test.each([7, 13])('a first membership is sold while its query takes %d s', async (seconds) => {
  await start()
  await app.open('paypage')
  sandbox.bend({ path: 'vip/user_vip_info', delay: seconds * 1000 })
  await app.press(PAY)
  expect(await secondsUntil(() => cashiers() > 0)).toBeLessThan(seconds + 3)
  sandbox.unbend()
  await app.pass(10_000)
  expect([app.top(), charges()]).toEqual(['paySuccess', 1])
})

describe('an order that the server refuses', () => {
  const [yearCard] = memberships as [(typeof memberships)[number]]
  const { price } = yearCard
  afterEach(() => {
    yearCard.price = price
  })

  /** The cashier, the QR code or the link for a friend has come. */
  const isOrdered = () =>
    cashiers() > 0 || app.top() === 'qrCodePayBox' || app.phone.weChat.calls.some(([name]) => name === '_shareUrlToWx')

  const changePrice = async () => {
    yearCard.price = 15_800
  }
  /** The other device shows a QR code for an order with the coupon. */
  const useCouponElsewhere = () =>
    app.post('wx_pay/native_preorder', {
      description: '年卡-7-42',
      amount: { total: 14_800 },
      detail: { goods_detail: [{ merchant_goods_id: 'vip_buy_9' }] },
      time_expire: new Date(Date.now() + 30 * MINUTE).toISOString(),
    })

  test.each([
    ['微信支付', 'the price has changed', changePrice, 158, '订单金额不正确'],
    ['支付宝支付', 'the price has changed', changePrice, 158, '订单金额不正确'],
    ['家长代付', 'the price has changed', changePrice, 158, '下单失败'],
    ['请微信好友代付', 'the price has changed', changePrice, 158, '生成订单失败'],
    ['微信支付', 'the other device has used the coupon', useCouponElsewhere, 168, '优惠券不能使用'],
    ['支付宝支付', 'the other device has used the coupon', useCouponElsewhere, 168, '优惠券不能使用'],
  ])('%s, %s: the page shows what holds now, and the next press sells', async (way, _, change, yuan, told) => {
    await start()
    await app.open('paypage')
    if (change === useCouponElsewhere) {
      await app.press(/2 张可用/)
      await app.pass(1000)
      await app.press(/年卡立减券/)
      await app.pass(1000)
      expect(app.shows(/^支付148元/)).toBe(true)
    }
    await app.press(way)
    await change()
    await app.press(PAY)
    await app.pass(5000)
    expect(isOrdered()).toBe(false)
    expect(app.toasts.at(-1)).toBe(told)
    expect(app.shows(`支付${yuan}元`)).toBe(true)

    await app.press(PAY)
    await app.pass(5000)
    expect(isOrdered()).toBe(true)
  })
})

test.each([
  ['a membership', membershipPage],
  ['a course', courseCheckout],
])('%s: while the logins of the account can’t be loaded, nobody is told to bind one', async (_, page) => {
  await start()
  sandbox.bend({ path: 'user/account', status: 500 })
  app = await launch()
  await page.open()
  await page.press()
  await app.pass(3000)
  expect(app.toasts.join()).not.toContain('绑定')
  expect(app.top()).not.toBe('accountbind')

  sandbox.unbend()
  await app.pass(25_000)
  if (charges() === 0) await page.press()
  await app.pass(10_000)
  expect([app.top(), charges()]).toEqual([page.end, 1])
})

test('who has bound no login is still led to bind one', async () => {
  await start()
  sandbox.bend({ path: 'user/account', body: {} })
  app = await launch()
  await app.open('paypage')
  await app.press(PAY)
  await app.pass(3000)
  expect([app.top(), charges()]).toEqual(['accountbind', 0])
})

test.each([MINUTE, 3 * HOUR])(
  'a payment that WeChat has reported, and the server not: after a restart and %d ms, nothing is sold',
  async (pause) => {
    await start()
    await app.open('paypage')
    app.phone.weChat.nextPay = 'unconfirmed'
    await app.press(PAY)
    await app.pass(25_000)
    app = await launch()
    await app.wait(pause)
    await app.open('paypage')
    await app.press(PAY)
    await app.pass(25_000)
    expect(cashiers()).toBe(0)
    expect(app.toasts.join()).toContain('支付结果')
  },
)

test.each(['cancelled', 'closed', 'shown to a parent'] as const)(
  'after an order that was %s, the next press opens the cashier at once',
  async (ending) => {
    await start()
    await app.open('paypage')
    if (ending === 'shown to a parent') await app.press('家长代付')
    else app.phone.weChat.nextPay = ending
    await app.press(PAY)
    await app.pass(10_000)
    if (app.top() === 'qrCodePayBox') await app.back()
    await app.press('微信支付')
    const before = cashiers()
    await app.press(PAY)
    expect(await secondsUntil(() => cashiers() > before)).toBeLessThan(4)
  },
)
