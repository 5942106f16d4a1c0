/**
 * 'bind': the account has no number yet. Otherwise 'prove' verifies the current number, then 'change' sets a new one.
 */
export type Step = 'bind' | 'prove' | 'change'

type Form = {
  /** What analytics calls the form, its button and its action. */
  page: string
  press: string
  action: string
  placeholder: string
  button: string
  codeType: 1 | 2
  path: string
  done: string
  failed: string
  /** Error text for a number that belongs to another account or isn't the bound one. */
  wrongNumber: string
}

export const forms: Record<Step, Form> = {
  bind: {
    page: '绑定手机页',
    press: '确认绑定',
    action: '绑定',
    placeholder: '请输入手机号',
    button: '确认绑定',
    codeType: 1,
    path: '/user/bind/phone',
    done: '绑定成功！',
    failed: '绑定失败',
    wrongNumber: '此手机号已被绑定，请退出登录或更换手机号',
  },
  prove: {
    page: '身份验证页',
    press: '下一步',
    action: '验证',
    placeholder: '请输入手机号',
    button: '下一步',
    codeType: 2,
    path: '/user/unbind/phone',
    done: '手机号校验成功',
    failed: '手机号校验失败',
    wrongNumber: '手机号校验失败',
  },
  change: {
    page: '更换手机页',
    press: '确认更换',
    action: '更换',
    placeholder: '请输入新手机号',
    button: '确认更改',
    codeType: 1,
    path: '/user/bind/phone',
    done: '手机号更换成功',
    failed: '手机号更换失败',
    wrongNumber: '手机号已经被绑定',
  },
}

const WRONG_NUMBER = 4000068
const PROOF_LAPSED = 4000083

/** Maps a server error to a toast text and duration, and whether the current number must be verified again. */
export function afterRefusal(step: Step, { code, msg = '' }: { code?: number; msg?: string }) {
  const { failed, wrongNumber } = forms[step]
  if (code === WRONG_NUMBER) return { text: wrongNumber, duration: 2500 }
  if (code === PROOF_LAPSED && step === 'change') return { text: '请重新验证手机号', duration: 2500, isLapsed: true }
  return { text: `${failed}:${msg}`, duration: 2000 }
}
