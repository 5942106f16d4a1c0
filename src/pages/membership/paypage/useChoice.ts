import { useState } from 'react'
import type { Coupon, VipPackage } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { loadCoupons, usableCoupons } from '../coupons'
import { ALIPAY_ONLY_PACKAGE, type PayMethod, selectedPackage } from './rules'

type Ids = { pid?: number; packageId?: number; couponId?: number }

/** The package, coupon and pay method that the user has chosen. They are held by id, so a new list can't move them. */
export function useChoice(packages: VipPackage[] | undefined, pid: number | undefined) {
  const [ids, setIds] = useState<Ids>({ pid })
  const [method, setMethod] = useState<PayMethod>('wechat')
  const coupons = useRequest(['coupons'], async () => ({ list: await loadCoupons(), loadedAt: Date.now() }), {
    onFocus: true,
  })

  const selected = selectedPackage(packages ?? [], ids.packageId, pid)
  if (pid !== ids.pid) setIds({ pid, packageId: pid ?? ids.packageId })
  else if (selected && selected.id !== ids.packageId) setIds({ pid, packageId: selected.id })
  if (selected?.id === ALIPAY_ONLY_PACKAGE && method !== 'alipay') setMethod('alipay')

  const current = coupons.isFetching || coupons.hasFailed ? undefined : coupons.data
  const usable = current ? usableCoupons(current.list, selected?.id, current.loadedAt) : []

  return {
    selected,
    select: (packageId: number) => packageId !== selected?.id && setIds({ pid, packageId }),
    usable,
    coupon: usable.find(({ id }) => id === ids.couponId),
    setCoupon: (coupon?: Coupon) => setIds((held) => ({ ...held, couponId: coupon?.id })),
    reloadCoupons: coupons.reload,
    method,
    setMethod,
  }
}

export type Choice = ReturnType<typeof useChoice>
