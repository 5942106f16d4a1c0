import { useState } from 'react'
import { type Coupon, couponApi, type VipPackage } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { loadCoupons, usableCoupons } from '../coupons'
import { ALIPAY_ONLY_PACKAGE, type PayMethod, selectedPackage } from './rules'

type Chosen = { pid?: number; packageId?: number; coupon?: Coupon }

/**
 * The package, coupon and pay method that the user has chosen. A new list of packages can't move the choice, and the
 * coupon stays until a list without it has arrived.
 */
export function useChoice(packages: VipPackage[] | undefined, pid: number | undefined) {
  const [chosen, setChosen] = useState<Chosen>({ pid })
  const [method, setMethod] = useState<PayMethod>('wechat')
  const coupons = useRequest(
    [couponApi.getCouponList],
    async () => ({ list: await loadCoupons(), loadedAt: Date.now() }),
    {
      onFocus: true,
    },
  )

  const selected = selectedPackage(packages ?? [], chosen.packageId, pid)
  if (pid !== chosen.pid) setChosen({ pid, packageId: pid ?? chosen.packageId })
  else if (selected && selected.id !== chosen.packageId) setChosen({ pid, packageId: selected.id })
  if (selected?.id === ALIPAY_ONLY_PACKAGE && method !== 'alipay') setMethod('alipay')

  const current = coupons.data
  const usable = current ? usableCoupons(current.list, selected?.id, current.loadedAt) : []
  const isGone = current !== undefined && packages !== undefined && !usable.some(({ id }) => id === chosen.coupon?.id)
  if (isGone && chosen.coupon) setChosen({ ...chosen, coupon: undefined })

  return {
    selected,
    select: (packageId: number) => packageId !== selected?.id && setChosen({ pid, packageId }),
    usable,
    areCouponsKnown: current !== undefined,
    coupon: isGone ? undefined : chosen.coupon,
    setCoupon: (coupon?: Coupon) => setChosen((held) => ({ ...held, coupon })),
    /** Call it when an order holds the chosen coupon. */
    spendCoupon: () => {
      setChosen((held) => ({ ...held, coupon: undefined }))
      coupons.update((held) => ({ ...held, list: held.list.filter(({ id }) => id !== chosen.coupon?.id) }))
    },
    reloadCoupons: coupons.reload,
    method,
    setMethod,
  }
}

export type Choice = ReturnType<typeof useChoice>
