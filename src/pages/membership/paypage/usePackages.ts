import { useEffect, useState } from 'react'
import { membershipApi, type VipPackage } from '@/core/api'
import { type RequestState, useCachedRequest, useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { loadAppIapInfos, NO_INFO } from '@/payments/applePay'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { offeredPackages } from './rules'

/**
 * The packages on sale; on iOS those that the App Store knows. There is no data until a list has arrived since the
 * opening: a renewal may have been signed on a hosted page, and must not be sold twice.
 */
export function usePackages(): RequestState<VipPackage[]> {
  const isIos = os === 'ios'
  const [device] = useState(() => ({ platform: os, app_version: deviceInfoApp._version() }))
  const isLogin = useAppSelector(selectIsLogin)
  const list = useCachedRequest(membershipApi.getPackages, device)
  const renewal = useCachedRequest(membershipApi.getRenewal)

  const [listed, setListed] = useState<'before' | 'loading' | 'since'>('before')
  useEffect(() => {
    list.reload()
    renewal.reload()
    setListed('loading')
  }, [device, isLogin])
  if (listed === 'loading' && !list.isFetching && !list.hasFailed && !renewal.isFetching) setListed('since')

  const isListed = listed === 'since'
  const buyer = { isIos, appVersion: device.app_version, renewedId: renewal.data?.vip_level }
  // Unless the server has said since the opening which package is renewed, it may be any of them. A later reload that
  // fails takes none away: it may be the chosen one.
  const [wasRenewalKnown, setWasRenewalKnown] = useState(false)
  const isRenewalKnown = renewal.data !== undefined && (wasRenewalKnown || !renewal.hasFailed)
  if (isListed && isRenewalKnown && !wasRenewalKnown) setWasRenewalKnown(true)
  const offered = offeredPackages(list.data?.purchase_list, buyer).filter(
    ({ alipay_sign_price }) => isRenewalKnown || !Number(alipay_sign_price),
  )

  const needsStore = isIos && isListed && offered.length > 0
  const identifiers = offered.flatMap(({ apple_identifier }) => apple_identifier || [])
  const inStore = useRequest([[], 'appStore', offered], () => loadAppIapInfos(identifiers, offered), {
    enabled: needsStore,
  })
  useEffect(() => {
    if (inStore.hasFailed) ToastCustom(NO_INFO, 3000)
  }, [inStore.hasFailed])

  const isFetching = list.isFetching || renewal.isFetching
  const hasFailed = list.hasFailed || renewal.hasFailed
  // Without a word on the renewal, an empty list says nothing.
  const isKnown = isListed && (offered.length > 0 || isRenewalKnown)
  return needsStore ? inStore : { ...list, isFetching, hasFailed, data: isKnown ? offered : undefined }
}
