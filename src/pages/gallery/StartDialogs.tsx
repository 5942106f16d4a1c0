import { type ReactNode, useState } from 'react'
import { RestPrompt } from '@/components/rest-prompt'
import { SystemDialog } from '@/components/system-dialog/SystemDialog'
import { Overlay } from '@/components/ui/dialogs/Overlay'
import { ApkDownloadModal } from '@/components/update/ApkDownloadModal'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import { StoreVersionCheckModal } from '@/components/update/StoreVersionCheckModal'
import { Buttons } from './Buttons'

const dialogs: Record<string, (close: () => void) => ReactNode> = {
  // On a phone below Android 6: `?systemVersion=5.1.1`.
  系统过低: () => <SystemDialog isShow onStop={() => {}} />,
  // `?version=6.0.0` must update, `?version=7.5.0` may.
  应用商店更新: (close) => <StoreVersionCheckModal fromUserPage onHide={close} />,
  安装包下载: (close) => <ApkDownloadModal show onHide={close} />,
  // With `phone.update.offer = { metaInfo: '{}' }`.
  热更新: () => <HotUpdateDialog />,
  护眼30分钟: (close) => <RestPrompt halfHours={1} isLandscape={false} onDismiss={close} />,
  护眼1个小时: (close) => <RestPrompt halfHours={2} isLandscape={false} onDismiss={close} />,
  护眼横屏: (close) => <RestPrompt halfHours={3} isLandscape onDismiss={close} />,
}

export function StartDialogs() {
  const [open, setOpen] = useState('')
  return (
    <>
      <Buttons names={Object.keys(dialogs)} onPress={setOpen} />
      <Overlay>{dialogs[open]?.(() => setOpen(''))}</Overlay>
    </>
  )
}
