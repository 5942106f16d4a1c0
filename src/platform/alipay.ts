import { hostModule } from './hostModule'

export type Alipay = {
  /** The URL scheme under which Alipay returns to the app. */
  setReturnScheme: (scheme: string) => void
  setSandbox: (isOn: boolean) => void
  pay: (signedOrder: string) => Promise<{ resultStatus?: string } | undefined>
}

const sdk = () => hostModule<Alipay>('Alipay')

let isSetUp = false

/** Opens Alipay and resolves when the user is back. Without the SDK there is no result. */
export async function payByAlipay(signedOrder: string) {
  if (!isSetUp) {
    isSetUp = true
    sdk()?.setReturnScheme?.('zornelappalipay')
    sdk()?.setSandbox?.(false)
  }
  return sdk()?.pay?.(signedOrder)
}
