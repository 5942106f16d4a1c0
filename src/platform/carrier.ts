import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** `code` has six digits. With "600000" comes the token, which stands for the phone's own number. */
type CarrierResult = { code: string; token?: string }

/** UI configuration of the carriers' login page, which the app host shows over the app. */
export type CarrierPage = Record<string, string | number | boolean>

export type Carrier = {
  init: (key: string) => Promise<unknown>
  /** `mode` is for Android, whose SDK has several login modes; one-tap login is 2. */
  checkEnvironment: (mode?: number) => Promise<unknown>
  prefetchNumber: () => Promise<unknown>
  getOperatorName: () => Promise<string>
  setUIConfig: (page: CarrierPage) => Promise<unknown>
  openPage: () => Promise<unknown>
  hideLoading: () => void
  closePage: () => void
}

/** The carriers' SDK. It fails where the host has none. */
export function carrier() {
  const sdk = hostModule<Carrier>('CarrierLogin')
  if (!sdk) throw new Error('no carrier login here')
  return sdk as Carrier
}

const listenTo = (event: string) => (listener: (result: CarrierResult) => void) =>
  onHostEvent('CarrierLogin', event, listener)

export const onCarrierSuccess = listenTo('onCarrierTokenSuccess')
export const onCarrierFailure = listenTo('onCarrierTokenFailure')
