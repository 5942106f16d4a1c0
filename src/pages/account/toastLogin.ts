import { ToastCustom } from '@/core/ports/toast'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'

const look = {
  position: scaleSize(500),
  style: { borderRadius: scaleSize(40), backgroundColor: '#bababa', boxShadow: 'none' },
  textStyle: { fontSize: scaleSize(22), color: colors.white },
}

let hideLast: ReturnType<typeof ToastCustom>

/** The login screens' toast. All use one position, so a new toast hides the previous one. */
export function ToastLogin(text: string) {
  hideLast?.()
  hideLast = ToastCustom(text, 1500, look)
}

export const AGREE_FIRST = '请阅读并同意使用协议及隐私政策'
