import { accountOf, accountState } from '../accountState'
import { type Call, type Family, refuse } from '../family'
import { openField } from '../keys'

const PROOF_LIFE = 10 * 60 * 1000

const phoneProofOf = accountState(() => ({ at: 0 }))

/** The caller's account and the decrypted value of a request field. */
function asked(call: Call, field: string) {
  const { body, clientKey = '' } = call
  const text = openField(body[field], clientKey, body.iv) ?? refuse(400, 4000037, '数据解密失败，请重试')
  return { account: accountOf(call), text }
}

/** Decrypts the request's phone number and verifies its SMS code. */
function provedPhone(call: Call) {
  const { account, text } = asked(call, 'encrypted_phone_code')
  const [phone = '', code] = text.split(',')
  call.people?.takeCode(phone, code, call.now)
  return { account, phone }
}

/** Binding and unbinding of logins. Changing the phone number requires verifying the old one first. */
export const bindingFamily: Family = {
  'POST user/unbind/phone': (call) => {
    const { account, phone } = provedPhone(call)
    if (phone !== account.bindings.phone_num) refuse(400, 4000068, '这不是绑定的手机号')
    phoneProofOf(account).at = call.now
  },
  'POST user/bind/phone': (call) => {
    const { account, phone } = provedPhone(call)
    const provedAt = phoneProofOf(account).at
    if (account.bindings.phone_num && call.now - provedAt > PROOF_LIFE) refuse(400, 4000083, '请先验证原手机号')
    if (!call.people?.bind(account, 'phone_num', phone)) refuse(400, 4000068, '手机号已被绑定')
    phoneProofOf(account).at = 0
  },
  'POST user/bind/wx': (call) => {
    const { account, text } = asked(call, 'encrypted_code')
    if (!call.people?.bind(account, 'wx', text)) refuse(400, 4000069, '微信已被绑定')
  },
  'DELETE user/bind/wx': (call) => {
    call.people?.bind(accountOf(call), 'wx')
  },
}
