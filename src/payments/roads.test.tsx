import { createSandbox, demoLogin, memberLogin } from '@/../sandbox'
import type { AlipayOrder, WechatOrder } from '@/core/api'
import { startApp } from '@/testing/startApp'

/** Every way to pay, on good days and bad ones: the pages of the app against the sandbox's servers and fakes. */
const sandbox = createSandbox()
const DAY = 24 * 60 * 60 * 1000

// Expo's check of the bundle would throw at the second launch.
Object.assign(globalThis, { __fbBatchedBridgeConfig: undefined })
// The fakes of the pay services report to the server.
global.fetch = async (address, init) => sandbox.fetch(new Request(address, init))

type App = Awaited<ReturnType<typeof launch>>

/** Starts the app as after a tap on its icon. What the device and the servers keep stays. */
async function launch(isIphone: boolean) {
  // Nothing of the last run goes on.
  jest.clearAllTimers()
  history.replaceState(null, '', isIphone ? '/?os=ios' : '/')
  const app = startApp(sandbox)
  jest.doMock('@/components/parent-gate', () => ({ useParentGate: () => (onPass: () => void) => onPass() }))
  const { act }: typeof import('react-test-renderer') = require('react-test-renderer')
  const { openScreens }: typeof import('@/testing/openScreens') = require('@/testing/openScreens')
  const { navigationRef }: typeof import('@/core/navigation') = require('@/core/navigation')
  const { useOpenOrders }: typeof import('./openOrders') = require('./openOrders')
  const { usePromotionPay }: typeof import('@/pages/membership/webContentActivity/usePromotionPay') =
    require('@/pages/membership/webContentActivity/usePromotionPay')
  const { showToast }: typeof import('@/core/ports/toast') = require('@/core/ports/toast')
  const { sharedHandling }: typeof import('@/bridge/messages') = require('@/bridge/messages')
  const { setAppState }: typeof import('@/core/store') = require('@/core/store')

  const toasts: string[] = []
  /** Those that nobody has hidden. */
  const openToasts = new Set<string>()
  showToast.is((text, _, { onHide }) => {
    toasts.push(text)
    openToasts.add(text)
    return () => {
      openToasts.delete(text)
      onHide?.()
    }
  })
  const { hideSiblingLoading, showSiblingLoading }: typeof import('@/core/ports/loading') =
    require('@/core/ports/loading')
  const layer = { isShown: false }
  showSiblingLoading.is(() => void Object.assign(layer, { isShown: true }))
  hideSiblingLoading.is(() => void Object.assign(layer, { isShown: false }))
  const replies: { code: number }[] = []
  let promotion: ReturnType<typeof usePromotionPay> | undefined
  function Root() {
    useOpenOrders()
    return null
  }
  function Promotion() {
    promotion = usePromotionPay(true)
    return null
  }
  const pass = async (ms: number) => {
    for (let left = ms; left > 0; left -= 500) await act(() => jest.advanceTimersByTimeAsync(Math.min(left, 500)))
  }
  await app.boot()
  app.store.dispatch(setAppState('active'))
  const screens = openScreens(['index'], {
    index: Root,
    paypage: require('@/pages/membership/paypage').default,
    coursePay: require('@/pages/membership/coursePay').default,
    qrCodePayBox: require('@/pages/membership/qrCodePayBox').default,
    webContentActivity: Promotion,
  })
  const textOf = (node: (typeof screens)['root'] | string): string =>
    typeof node === 'string' ? node : node.children.map(textOf).join('')

  const findButton = (text: string | RegExp) =>
    screens.root
      .findAll(({ props }) => Boolean(props.onPress))
      .filter((node) => textOf(node).match(text))
      .at(-1)

  return {
    ...app,
    pass,
    toasts,
    openToasts,
    layer,
    replies,
    promotion: () => promotion,
    open: async (name: string, params = {}) => {
      await act(async () => navigationRef.current?.navigate(name, params))
      await pass(1000)
    },
    top: () => navigationRef.getCurrentRoute()?.name,
    shows: (text: string | RegExp) => findButton(text) !== undefined,
    /** Presses the last element with this text, so many times in one turn. */
    press: async (text: string | RegExp, times = 1) => {
      const button = findButton(text)
      if (!button) throw new Error(`nothing to press says ${text}: ${textOf(screens.root)}`)
      await act(async () => {
        for (let time = 0; time < times; time++) button.props.onPress()
      })
    },
    say: async (type: string, message: object, times = 1) => {
      const page = { call: (_: string, reply: string) => replies.push(JSON.parse(reply)) }
      await act(async () => {
        for (let time = 0; time < times; time++) sharedHandling[type]?.({ type, ...message }, page as never)
      })
    },
    enter: async (login: typeof demoLogin) => {
      await act(async () => void (await app.login(login.phone, login.code)))
      await act(async () => void (await app.store.dispatch(app.setUserInfoAsync())))
    },
  }
}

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
  open: (app: App) => Promise<void>
  press: (app: App, times: number) => Promise<void>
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

let app: App
const isIphone = ({ service }: Road) => service === 'appStore'

async function start(road: Road) {
  app = await launch(isIphone(road))
  await app.enter(demoLogin)
  await road.open(app)
}

/** The account has been charged once, the server has granted that once, and the app shows it. */
async function expectOneSale({ days, service }: Road) {
  if (service !== 'appStore') {
    const count = (request: RegExp) => sandbox.requests().filter((one) => request.test(one)).length
    expect([count(/preorder|sign$/), count(/ask\/pay/)]).toEqual([1, 1])
  }
  if (days) {
    const { expiration } = await app.get<{ expiration: number }>('vip/user_vip_info')
    expect(Math.ceil(expiration / DAY)).toBe(days)
    expect(Math.ceil(app.user().vipTime / DAY)).toBe(days)
  } else {
    const formal = { course_pack_id: course.course_id }
    const { course_packs } = await app.post<{ course_packs: unknown[] }>('py/course/catalogue/formal', formal)
    expect(course_packs).toMatchObject([{ is_buy: true }])
  }
}

/** What the server is asked to confirm a payment. */
const confirmation = ({ service }: Road) =>
  ({ weChat: 'wx_pay/order', alipay: 'alipay/order', appStore: 'apple_pay' })[service]

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  localStorage.clear()
  sandbox.reset()
})

afterEach(() => jest.useRealTimers())

describe.each(roads)('$name', (road) => {
  test('paid and confirmed, with two presses', async () => {
    await start(road)
    await road.press(app, 2)
    await app.pass(10_000)
    await expectOneSale(road)
    expect(app.toasts.filter((text) => text === '支付成功')).toHaveLength(1)
    expect(app.top()).toBe(road.end)
    if (road.end === 'payCenter') expect(app.replies).toEqual(Array(2).fill({ code: 1, msg: '支付成功' }))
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
    await expectOneSale(road)
    expect(app.top()).toBe(road.end)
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

test('after the app was killed, a payment also shows when nobody presses to pay again', async () => {
  const [road] = roads as [Road]
  await start(road)
  app.phone.weChat.nextPay = 'unheard'
  await road.press(app, 1)
  await app.pass(1000)
  app = await launch(false)
  await app.pass(20_000)
  await expectOneSale(road)
  expect(app.toasts).toContain('支付成功')
})

test('the course checkout says one thing at a time', async () => {
  const road = roads.find(({ name }) => name === 'the course checkout') as Road
  await start(road)
  await road.press(app, 1)
  expect(app.toasts).toContain('正在发起支付')
  await app.pass(1000)
  expect([...app.openToasts]).toEqual(['正在查询支付结果，请稍后'])
})

describe('a QR code that a parent pays on another phone', () => {
  const road = payPage('QR code', 'weChat', 365, '家长代付')
  const pay = () =>
    fetch(new URL(`/ask/pay${new URL(sandbox.lastQrOrder()).search}`, location.href), { method: 'POST' })

  test.each([
    ['while its page is open', async () => {}, 'paySuccess'],
    ['after the child has left', () => app.open('index'), 'index'],
    [
      'after the app was closed',
      async () => {
        app = await launch(false)
      },
      'index',
    ],
  ])('%s', async (_, meanwhile, end) => {
    await start(road)
    await road.press(app, 2)
    await app.pass(1000)
    expect(app.top()).toBe('qrCodePayBox')
    await meanwhile()
    await pay()
    await app.pass(35_000)
    await expectOneSale(road)
    expect(app.top()).toBe(end)
  })
})
