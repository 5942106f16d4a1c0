import type { GoodsRecord } from '@/core/api'
import { GoodsType } from '@/core/rewards/goods'

/** What follows a successful exchange: one of two dialogs, or a toast that names the good. */
export function resultOf({ goods_type, title }: Pick<GoodsRecord, 'goods_type' | 'title'>, cantChange: boolean) {
  if (goods_type === GoodsType.physical) {
    return cantChange
      ? { toast: `${title}兑换成功，请前往<我的订单>联系客服`, ms: 2000 }
      : ({ dialog: 'code' } as const)
  }
  return goods_type === GoodsType.other ? { toast: `${title}兑换成功`, ms: 1500 } : ({ dialog: 'success' } as const)
}
