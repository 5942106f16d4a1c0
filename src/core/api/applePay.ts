import { post } from './endpoint'

export const applePayApi = {
  verifyReceipt: post('apple_pay/verify_receipt')<void, { receipt_data: string; transaction_identifier: string }>,
}
