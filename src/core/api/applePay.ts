import { post } from './endpoint'

export const applePayApi = {
  verifyReceipt: post<void, { receipt_data: string; transaction_identifier: string }>('apple_pay/verify_receipt'),
}
