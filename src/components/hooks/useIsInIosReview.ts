import { selectIosFlag, useAppSelector } from '@/core/store'
import { os } from '@/platform/os'

/** True on iOS while this version is under App Store review. Purchases then need the parental check. */
export const useIsInIosReview = () => useAppSelector(selectIosFlag) && os === 'ios'
