import { randomUUID } from 'node:crypto'
import { DAY } from './accountState'
import { type Account, refuse } from './family'
import { type KeyPair, openField } from './keys'

/** A login that always works, for an account with study history. */
export const demoLogin = { phone: '13800000000', code: '246810' }

/** The same for an account with a year of the higher membership. */
export const memberLogin = { phone: '13800000001', code: '246810' }

/** WeChat code of another family's account, which has study history but no phone number. */
export const otherFamily = 'weixin-bear'

/** The accounts that exist from the start: the demo account, the member and the other family. */
export const isReadyMade = ({ user, bindings }: Account) =>
  [demoLogin.phone, memberLogin.phone].includes(user.phone_num) || bindings.wx === otherFamily

const TOKEN_LIFE = 2 * 60 * 60 * 1000
const MINUTE = 60 * 1000

/** The WeChat nickname of every account. */
const WECHAT_NAME = '小熊妈妈'

type Holder = { account?: Account; clientKey: string; until: number }

type LoginBody = Record<string, unknown>

const newAccount = (id: number): Account => ({
  user: {
    user_id: String(id),
    user_nickname: '',
    user_avatar: '',
    wx_nickname: '',
    wx_avatar: '',
    qq_nickname: '',
    phone_num: '',
    term: 1,
    publisher: 1,
    role: 0,
  },
  bindings: {},
  vip: { expiration: 0, name: '', rights: [], tvc: 0 },
  stars: 0,
})

/** Registry of accounts, and of user and visitor tokens. */
export function createPeople(keys: KeyPair) {
  const accounts = new Map<string, Account>()
  let lastId = 10000
  const tokens = new Map<string, Holder>()
  const codes = new Map<string, { code: string; at: number }>()

  /** Binds a login of this kind, replacing the old one; an empty id unbinds. False if another account owns it. */
  function bind(account: Account, kind: string, id = '') {
    const owner = accounts.get(`${kind}:${id}`)
    if (owner && owner !== account) return false
    accounts.delete(`${kind}:${account.bindings[kind]}`)
    if (id) accounts.set(`${kind}:${id}`, account)
    // A device id can't be used on another device, so it doesn't count as a binding.
    if (kind !== 'dev') account.bindings[kind] = id
    if (kind === 'phone_num') account.user.phone_num = id
    if (kind === 'wx') account.user.wx_nickname = id && WECHAT_NAME
    return true
  }

  /** Finds the account for a phone number, WeChat code or device id, creating it on first login. */
  function accountOf(kind: string, id: string) {
    const known = accounts.get(`${kind}:${id}`)
    const account = known ?? newAccount(++lastId)
    if (!known) bind(account, kind, id)
    return { account, isNew: !known }
  }

  /** An SMS code is single-use and valid for five minutes. */
  function takeCode(phone: string, code: string | undefined, now: number) {
    const sent = codes.get(phone)
    const isDemo = [demoLogin, memberLogin].some((login) => login.phone === phone && login.code === code)
    if (!isDemo && (!sent || sent.code !== code || now - sent.at > 5 * MINUTE)) refuse(400, 4000002, '验证码错误')
    codes.delete(phone)
  }

  const demo = accountOf('phone_num', demoLogin.phone).account
  Object.assign(demo.user, { user_nickname: '小狐狸', term: 5, publisher: 1 })
  demo.stars = 120
  const member = accountOf('phone_num', memberLogin.phone).account
  Object.assign(member.user, { user_nickname: '小海豚', term: 5, publisher: 1 })
  member.stars = 5000
  member.vip = { expiration: Date.now() + 365 * DAY, name: '高级会员', rights: [{ id: 1 }], tvc: 200 }
  Object.assign(accountOf('wx', otherFamily).account.user, { user_nickname: '小熊', term: 3 })

  function clientKeyOf(secret: unknown) {
    const key = keys.open(secret)
    return key?.length === 16 ? key : refuse(400, 4000036, '数据解密失败')
  }

  function give(clientKey: string, now: number, account?: Account) {
    const access_token = randomUUID()
    tokens.set(access_token, { account, clientKey, until: now + TOKEN_LIFE })
    return access_token
  }

  function enter(kind: string, id: string, clientKey: string, now: number) {
    const { account, isNew } = accountOf(kind, id)
    return { access_token: give(clientKey, now, account), first_login: isNew ? 'True' : 'False' }
  }

  const opened = (text: unknown, clientKey: string, iv: unknown) =>
    openField(text, clientKey, iv) ?? refuse(400, 4000036, '数据解密失败')

  return {
    publicKey: keys.pem,
    tokens,
    accountOf,
    bind,
    takeCode,

    codeFor: (phone: string) => codes.get(phone)?.code,

    sendCode(body: LoginBody, now: number) {
      const phone = keys.open(body.encrypted_phone_num) ?? refuse(400, 4000036, '数据解密失败')
      if (!/^1\d{10}$/.test(phone)) refuse(400, 4000001, '手机号格式不正确')
      const last = codes.get(phone)
      if (last && now - last.at < MINUTE) refuse(429, 429001, '验证码已发送')
      const code = String(100000 + Math.floor(Math.random() * 900000))
      codes.set(phone, { code, at: now })
      return { phone, code }
    },

    smsLogin(body: LoginBody, now: number) {
      const key = clientKeyOf(body.secret)
      const [phone = '', code] = opened(body.encrypted_data, key, body.iv).split(',')
      takeCode(phone, code, now)
      return enter('phone_num', phone, key, now)
    },

    weChatLogin(body: LoginBody, now: number) {
      const key = clientKeyOf(body.secret)
      return enter('wx', opened(body.encrypted_code, key, body.code_encrypt_iv), key, now)
    },

    /** The fake carrier token contains the phone number. */
    carrierLogin(body: LoginBody, now: number) {
      const key = clientKeyOf(body.secret)
      const phone = /1\d{10}/.exec(opened(body.encrypted_data, key, body.iv))?.[0]
      return enter('phone_num', phone ?? refuse(400, 4000003, '一键登录失败'), key, now)
    },

    deviceLogin(body: LoginBody, now: number) {
      const key = clientKeyOf(body.secret)
      const id = (body.behavior as LoginBody | undefined)?.dev_identifier
      return enter('dev', String(id || refuse(400, 4000004, '设备号不能为空')), key, now)
    },

    visitorLogin(body: LoginBody, now: number) {
      const key = clientKeyOf(body.secret)
      const time = Number(opened(body.encrypted_data, key, body.iv))
      if (!(Math.abs(now - time) < MINUTE)) refuse(400, 400003, '请求的时间戳和服务器相差太大')
      return { access_token: give(key, now) }
    },

    /** Replaces a token with a new one, tied to the new client key in the request. */
    refresh(token: string, body: LoginBody, now: number) {
      const holder = tokens.get(token) ?? refuse(401, 401003, '登录已失效')
      const clientKey = clientKeyOf(body.secret)
      tokens.delete(token)
      return { access_token: give(clientKey, now, holder.account) }
    },

    expireTokens() {
      for (const holder of tokens.values()) holder.until = 0
    },
  }
}

export type People = ReturnType<typeof createPeople>
