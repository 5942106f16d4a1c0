import { hostModule } from './hostModule'

type AdvertisingId = {
  initSDK: () => Promise<unknown>
  isSupport: () => Promise<boolean>
  getOAID: () => Promise<string>
}

const sdk = () => hostModule<AdvertisingId>('AdvertisingId')

export const initSDK = async () => sdk()?.initSDK?.()
/** Whether this device has an advertising id. */
export const isSupport = async () => sdk()?.isSupport?.()
export const getOAID = async () => sdk()?.getOAID?.()
