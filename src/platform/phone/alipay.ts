import type { Alipay } from '../alipay'
import { notifyServer, type PayEnding } from './cashier'

const STATUS = {
  ...{ paid: '9000', closed: '9000', unconfirmed: '9000', cancelled: '6001', failed: '4000' },
  ...{ unheard: '', unanswered: '' },
}

export const newAlipay = () => ({
  /** The outcome of the next payment. Resets to "paid" afterwards. */
  nextPay: 'paid' as PayEnding,
  /** Each call that the app made, by name, with its argument. */
  calls: [] as [name: string, given: unknown][],
})

/** A fake of the Alipay SDK, driven by the given state. */
export const playAlipay = (alipay: ReturnType<typeof newAlipay>): Alipay => ({
  setReturnScheme: (scheme) => alipay.calls.push(['setReturnScheme', scheme]),
  setSandbox: (isOn) => alipay.calls.push(['setSandbox', isOn]),
  async pay(signedOrder) {
    alipay.calls.push(['pay', signedOrder])
    const ending = alipay.nextPay
    alipay.nextPay = 'paid'
    await notifyServer(new URLSearchParams(signedOrder).get('notify_url'), ending)
    return { resultStatus: STATUS[ending] }
  },
})
