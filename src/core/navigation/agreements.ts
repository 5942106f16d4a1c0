import { settings } from '@/core/settings'
import { IS_HD } from '@/core/style/scaling'
import { deviceInfoApp } from '@/platform/device'
import { openAddress } from '@/platform/openAddress'
import { getNowSystemName } from '@/platform/storeKey'
import { navigate } from '.'

const pages = {
  1: 'user-proto-content-1009',
  2: 'children-protext-proto-1009',
  3: 'privacy-proto-1009',
  /** Buying a course. */
  4: 'advanceClassPayAgreement',
  /** Membership that renews itself. */
  55: 'auto-pay',
  /** Membership. */
  99: 'pay-proto',
}

export type AgreementType = keyof typeof pages

/** An agreement's URL; empty for an unknown type, which a hosted page may send. */
export function agreementUrl(type: unknown) {
  const isKnown = typeof type === 'number' && type in pages
  return isKnown ? `${settings.resourceOrigin}/declaration/${pages[type as AgreementType]}.html` : ''
}

/** The tablet maker's own tablets open agreements in the system browser. */
export async function showsAgreementsOutside() {
  return (await getNowSystemName(deviceInfoApp._brand())) === 'dovrel' && IS_HD
}

/** Opens an agreement in the app, or in the system browser on those tablets. */
export async function openAgreement(type: AgreementType) {
  if (await showsAgreementsOutside().catch(() => false)) await openAddress(agreementUrl(type)).catch(() => {})
  else navigate('userProto', { type })
}
