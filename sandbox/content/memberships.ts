/**
 * Holds what a parent can buy, with the coupons and the list of privileges. The month card is a
 * constant of its own and also the third entry of `memberships`, so both show the same data. The
 * entries there get defaults from `plain` and then fields worked out from their place and their
 * days: the first weighs 100, the next 99. Coupons refer to a membership by its `id` written as a
 * string, so the two change together.
 */
export const monthCard = {
  id: 1,
  name: '月卡',
  days: 30,
  desc: '先试一试',
  price: 2500,
  text1: '30天',
  text2: '每天约8角',
  bottom_text: '先用一个月，看看合不合适',
}

/**
 * Spread first, so an entry's own values win. `memberships` tests for `alipay_sign_price` on the
 * entry before these defaults are added: a card that wrote the 0 itself would lose its
 * `apple_identifier`.
 */
const plain = { isHigher: false, alipay_sign_price: 0 }

/** What a parent can buy: prices in fen, `apple_price` those of the App Store, `alipay_sign_price` in yuan. */
export const memberships = [
  {
    id: 9,
    name: '年卡',
    days: 365,
    isHigher: true,
    desc: '最多人选',
    price: 16800,
    text1: '365天',
    text2: '每天不到5角',
    bottom_text: '高级会员，星光双倍',
  },
  {
    id: 3,
    name: '学期卡',
    days: 180,
    desc: '学完一册书',
    price: 9800,
    text1: '180天',
    text2: '每天约5角4分',
    bottom_text: '正好陪孩子学完一个学期',
  },
  monthCard,
  {
    id: 201,
    name: '连续包月',
    days: 30,
    desc: '自动续费',
    price: 1900,
    alipay_sign_price: 19,
    text1: '每30天续费',
    text2: '随时可以取消',
    bottom_text: '每30天通过支付宝自动扣费19元，随时可以取消',
  },
].map((one, index) => ({
  ...plain,
  ...one,
  order_title: `Tavrin会员${one.name}`,
  weight: 100 - index,
  ios_weight: 100 - index,
  app_version: '',
  apple_identifier: 'alipay_sign_price' in one ? '' : `com.zornelapp.vip${one.days}`,
  apple_price: one.price,
  colors: [] as string[],
}))

export const newUserPackages = [{ ...plain, id: 31, name: '新人月卡', desc: '首月只要一分钱', days: 30, price: 1 }]

/**
 * The descriptions repeat sums by hand: 16800 - 12800 fen are the 40 yuan saved on the year card.
 * A new price needs a new text.
 */
export const promotionPackages = [
  { ...plain, id: 41, name: '特惠年卡', desc: '365天，比平时少40元', days: 365, price: 12800, isHigher: true },
  { ...plain, id: 42, name: '特惠包月', desc: '之后每30天自动续费19元', days: 30, price: 990, alipay_sign_price: 19 },
]

/** Every account starts with these. `days`: how long they stay valid. */
export const coupons = [
  {
    id: 42,
    c_id: 7,
    cid: 'year-20',
    name: '年卡立减券',
    rule: '购买年卡时立减20元。每个订单只能用一张优惠券，不找零，也不能和活动价一起用。',
    days: 30,
    vip_type: ['9'],
    coupons_type1: 20,
    coupons_type2: 0,
  },
  {
    id: 43,
    c_id: 8,
    cid: 'all-8',
    name: '新学期八折券',
    rule: '年卡、学期卡和月卡都可以用。每个订单只能用一张优惠券，连续包月不能用。',
    days: 7,
    vip_type: ['9', '3', '1'],
    coupons_type1: 0,
    coupons_type2: 8,
  },
]

/** A file of the emoji set, and its label. */
export const privileges = [
  ['1f3ac', '全部视频'],
  ['1f4dd', '同步练习'],
  ['1f3af', '单元测试'],
  ['1f3c6', '期中期末'],
  ['1f4d5', '错题本'],
  ['2b50', '年卡双倍星光'],
] as const
