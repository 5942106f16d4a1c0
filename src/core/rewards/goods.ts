import { type GoodsRecord, starMallApi } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Values of `goods_type`. */
export const GoodsType = { membership: 0, physical: 1, other: 2 } as const

/** The `attr` of the free daily goods. */
export const WELFARE = 1

/** The other categories, in display order. `value` is the `attr` of their goods. */
export const tagsList = [
  { text: '玩具', info: '', value: 4 },
  { text: '文具', info: '', value: 7 },
  { text: '棋牌', info: '', value: 6 },
  { text: '书籍', info: '已为您精选少儿必读书籍', value: 3 },
  { text: '数码', info: '', value: 5 },
  { text: '其他', info: '', value: 8 },
  { text: '虚拟', info: '', value: 2 },
]

export async function loadGoods(): Promise<GoodsRecord[]> {
  const { good_list } = await starMallApi.getMallList()
  return listOf(good_list)
    .filter(({ id }) => Number.isFinite(id))
    .map((good) => ({
      ...good,
      title: textOf(good.title),
      info: textOf(good.info),
      goodsImg: textOf(good.goodsImg),
      goodsImgNew: textOf(good.goodsImgNew),
      stars: numberOf(good.stars),
      convert_times: numberOf(good.convert_times),
      changeCnt: numberOf(good.changeCnt),
      cnt: numberOf(good.cnt),
      limit_pay: numberOf(good.limit_pay),
    }))
}

export const hasWelfareLeft = (goods: GoodsRecord[]) =>
  goods.some(({ attr, cnt, limit_pay }) => attr === WELFARE && cnt < limit_pay)

/** False while the balance is unknown, which leaves the check to the server. */
export const isShortOf = (price: number, balance: number | undefined) => balance !== undefined && price > balance
