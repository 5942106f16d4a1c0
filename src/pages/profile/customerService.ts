import { ToastCustom } from '@/core/ports/toast'
import { settings } from '@/core/settings'
import { writeClipboard } from '@/platform/clipboard'
import { WechatSdk } from '@/platform/weChat'

export async function copyServiceWeChatId() {
  const isCopied = await writeClipboard(settings.serviceWechatId)
  ToastCustom(isCopied ? '已复制到剪切板' : '调用剪切板失败', 3000)
}

/** Opens the released mini program in every build, and tells it nothing about the user. */
export function openServiceMiniProgram(path: string) {
  WechatSdk.openMiniProgram({ userName: settings.serviceMiniProgramId, path, miniProgramType: 0 }).catch(() => {})
}
