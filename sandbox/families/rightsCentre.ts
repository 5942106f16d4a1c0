/*
 * Answers what the membership pages ask for: banners, price lists, promotions, coupons and the
 * month card offer with its gifts. Most of it is fixed content reshaped for the app, and guests
 * get zeros or empty lists where an account would be needed. The offer has state: buying the month
 * card opens the gifts, and claiming them once closes it. Reading and claiming both go through
 * `offerStatus`, so they agree on where an account stands.
 */
import type { PromotionPackage, VipCenterConfig } from '../../src/core/api'
import { accountOf, accountState, DAY, dateOf, nothing } from '../accountState'
import { memberships, monthCard, newUserPackages, privileges, promotionPackages } from '../content/memberships'
import { emoji } from '../emoji'
import { type Account, type Call, type Family, refuse } from '../family'
import { couponsOf, isNewBuyer, purchasesOf } from '../orders'
import { isMember } from './vip'

const vipCenter = ({ origin }: Call): VipCenterConfig => ({
  top_icons: privileges.map(([icon, text]) => ({ icon: emoji(`${icon}.webp`), text })),
  banner_top: [
    { img: `${origin}/app/vip-banner-offers.png`, type: 'app', to: 'webContentActivity' },
    { img: `${origin}/app/vip-banner-service.png`, type: 'miniPro', to: 'pages/customerService/customerService' },
  ],
  rights_images: {
    desc: [`${origin}/app/vip-desc.png`],
    lessons: [`${origin}/app/vip-lessons.png`],
    contents: [`${origin}/app/vip-contents.png`],
  },
})

const promotion = (packages: typeof promotionPackages) => ({
  detail_list: packages.map(({ id, name, desc, price, alipay_sign_price }): PromotionPackage => {
    return { id, name: `Tavrin会员${name}`, alias: name, desc, discounted_price: price, alipay_sign_price }
  }),
})

/**
 * Both the awards on show and the amounts paid out come from here, so the two can't drift apart.
 */
const GIFTS = { stars: 200, coins: 30 }
const offerOf = accountState(() => ({ isClaimed: false }))

/**
 * 255 means claimed, 100 bought with the gifts still waiting, 0 not bought. The claim is tested
 * first because the purchase stays on record after it.
 */
const offerStatus = (account: Account) =>
  offerOf(account).isClaimed ? 255 : purchasesOf(account).packageIds.has(monthCard.id) ? 100 : 0

/** Activities 1 and 3 are two ways to the same offer, a month card with gifts. Members who didn't buy it get none. */
function offer({ account, query, origin, now }: Call) {
  const status = account ? offerStatus(account) : 0
  // Status 0 together with a membership means that it came from something other than the month
  // card.
  if (query.act_type === '2' || (status === 0 && isMember(account, now))) return nothing('活动还没有开始')
  const frame = `${origin}/app/vip-gift-frame.png`
  // The end is worked out anew from `now` on each request, so it moves along with the days: asked
  // on 5 March, it is the midnight that begins 8 March.
  return {
    status,
    end_timestamp: Date.parse(`${dateOf(now + 3 * DAY)}T00:00:00+08:00`),
    price: monthCard.price,
    vip_id: monthCard.id,
    award_list: [
      { frame, icon: emoji('2b50.webp'), count: GIFTS.stars, name: '星光值' },
      { frame, icon: emoji('1fa99.webp'), count: GIFTS.coins, name: 'Tavrin币' },
    ],
  }
}

/** What the membership shops show. */
export const rightsCentreFamily: Family = {
  'GET rights_center/purchase_list': () => ({ purchase_list: memberships }),
  'GET rights_center/vip_center': vipCenter,
  'GET vip/alipay/sign/id': ({ account }) => ({ vip_level: account ? purchasesOf(account).renewedId : 0 }),
  'GET coupons/coupons_infos': ({ account, now }) => ({ coupons_infos: account ? couponsOf(account, now) : [] }),

  'GET activities/penny_status': ({ account, now }) => ({ status: isNewBuyer(account, now) ? 1 : 0 }),
  'GET activities/penny': () => promotion(newUserPackages),
  'GET activities/double_discount': () => promotion(promotionPackages),

  'GET activities/activity/vip_info': offer,
  'PUT activities/activity/vip_info': (call) => {
    const account = accountOf(call)
    if (offerStatus(account) !== 100) refuse(400, 4000052, '没有可以领取的礼物')
    // Set before the gifts are added; from here on the status is 255, and a second claim is
    // refused above.
    offerOf(account).isClaimed = true
    account.stars += GIFTS.stars
    account.vip.tvc += GIFTS.coins
  },
}
