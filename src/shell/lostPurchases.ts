import { sendSentryWithScope } from '@/core/crashReports'
import { ToastCustom } from '@/core/ports/toast'
import { selectIsLogin, store } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { verifyPurchase } from '@/payments/applePay'
import { updateInfoAfterPay } from '@/payments/membershipState'
import { onPurchase, type Purchase, unverifiedPurchases } from '@/platform/purchases'

type Lost = { purchase: Purchase; title: string; errMsg: string }

/** Paid but unverified purchases, held until an account loads. They stay in the device's queue until verified. */
const waiting: Lost[] = []

/** For deduplication: the queue's list and its observer may both deliver the same purchase. */
const seen = new Set<string>()

function verify({ purchase, title, errMsg }: Lost) {
  sendSentryWithScope(new Error(title), (scope) => scope.setExtra('errMsg', errMsg))
  verifyPurchase(purchase).then(
    () => {
      ToastCustom('漏单重试成功', 2000)
      updateInfoAfterPay()
    },
    () => {},
  )
}

/** Called whenever an account has been loaded. */
export function verifyLostPurchases() {
  for (const lost of waiting.splice(0)) verify(lost)
}

function found(lost: Lost) {
  const { transactionIdentifier } = lost.purchase
  if (seen.has(transactionIdentifier)) return
  seen.add(transactionIdentifier)
  waiting.push(lost)
  if (selectIsLogin(store.getState())) verifyLostPurchases()
}

export function watchPurchases() {
  onPurchase((event, purchase) => found({ purchase, title: '漏单二', errMsg: JSON.stringify(event) ?? '' }))
  for (const purchase of listOf(unverifiedPurchases())) found({ purchase, title: '漏单一', errMsg: '' })
}
