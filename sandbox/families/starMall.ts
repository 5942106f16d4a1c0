/*
 * Lists the star mall's goods and exchanges stars for them. Each good has its own POST route,
 * built from the goods list when the module loads. A priced good takes stars and leaves an order,
 * while a free one is limited to once per date through `takenOf`.
 */
import { accountOf, accountState, dateOf } from '../accountState'
import { type Good, goods } from '../content/prizes'
import { type Call, type Family, refuse } from '../family'
import { addOrder, grant, ordersOf, pictureOf } from '../prizes'

const GOODS_TYPES = { days: 0, physical: 1, stars: 2, coins: 2 }

/** The date on which each free good was last taken. */
const takenOf = accountState(() => new Map<number, string>())
/**
 * Priced goods are not entered in `takenOf`, so this stays false for them, as it does for guests.
 */
const isTakenToday = ({ account, now }: Call, { id }: Good) => !!account && takenOf(account).get(id) === dateOf(now)

/**
 * Both refusals come before the first change, so a refused exchange costs nothing. Physical prizes
 * are not granted here; the order carries them.
 */
function exchange(call: Call, good: Good) {
  const account = accountOf(call)
  if (account.stars < good.price) refuse(400, 4000070, '星光值不足')
  if (isTakenToday(call, good)) refuse(400, 4000073, '今天已经领过啦')
  account.stars -= good.price
  const isPhysical = good.prize.kind === 'physical'
  if (!isPhysical) grant(call, good.prize)
  if (good.price > 0) return { exchangeCode: addOrder(call, { ...good, isPhysical }) }
  takenOf(account).set(good.id, dateOf(call.now))
  return { exchangeCode: '' }
}

function recordOf(call: Call, good: Good) {
  const { id, title, info, attr, price, prize } = good
  const picture = pictureOf(call, good.icon)
  // An invented count that falls as the price rises: 450 for a free good, 300 at 100 stars, 75 at
  // 1000.
  const times = Math.round(90_000 / (price + 200))
  return {
    ...{ id, title, info, attr },
    stars: price,
    goodsImg: picture,
    goodsImgNew: picture,
    convert_times: times,
    changeCnt: times,
    goods_type: GOODS_TYPES[prize.kind],
    cnt: isTakenToday(call, good) ? 1 : 0,
    limit_pay: price > 0 ? 0 : 1,
  }
}

export const starMallFamily: Family = {
  'GET starlight_mall/goods': (call) => ({ good_list: goods.map((good) => recordOf(call, good)) }),
  ...Object.fromEntries(goods.map((good) => [`POST starlight_mall/goods/${good.id}`, (call) => exchange(call, good)])),
  'GET starlight_mall/goods_convert_infos': () => ({
    good_convert_list: [
      { user_name: '小熊', good: '彩虹风筝' },
      { user_name: '爱算数的猫', good: '数学故事集' },
      { user_name: '小企鹅', good: '7天会员' },
    ],
  }),
  'GET starlight_mall/goods_person_order': ({ account }) => ({ order_list: account ? ordersOf(account) : [] }),
}
