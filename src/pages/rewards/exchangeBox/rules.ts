import { GoodsType } from '@/core/rewards/goods'

/** What follows a successful exchange: one of two dialogs, or a toast. */
export function resultOf(goodsType: number, cantChange: boolean) {
  if (goodsType === GoodsType.physical) {
    return cantChange ? { toast: '兑换成功，请前往<我的订单>联系客服', ms: 2000 } : ({ dialog: 'code' } as const)
  }
  return goodsType === GoodsType.other ? { toast: '兑换成功', ms: 1500 } : ({ dialog: 'success' } as const)
}
