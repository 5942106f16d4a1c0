import { ToastCustom } from '@/core/ports/toast'
import { settings } from '@/core/settings'
import { writeClipboard } from '@/platform/clipboard'
import { WechatSdk } from '@/platform/weChat'

export function copyServiceWeChatId() {
  writeClipboard(settings.serviceWechatId)
  ToastCustom('已复制到剪切板', 3000)
}

/** Opens the released mini program in every build, and tells it nothing about the user. */
export function openServiceMiniProgram(path: string) {
  WechatSdk.openMiniProgram({ userName: settings.serviceMiniProgramId, path, miniProgramType: 0 }).catch(() => {})
}
