import { type ReactNode, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { Overlay } from '@/components/Overlay'
import { RestPrompt } from '@/components/RestPrompt'
import { SystemDialog } from '@/components/system-dialog/SystemDialog'
import { ApkDownloadModal } from '@/components/update/ApkDownloadModal'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import { StoreVersionCheckModal } from '@/components/update/StoreVersionCheckModal'
import { sheet } from '@/core/sheet'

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
    <View style={s.row}>
      {Object.keys(dialogs).map((name) => (
        <Pressable key={name} role="button" style={s.button} onPress={() => setOpen(name)}>
          <Text style={s.text}>{name}</Text>
        </Pressable>
      ))}
      <Overlay>{dialogs[open]?.(() => setOpen(''))}</Overlay>
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 32 },
  button: { paddingVertical: 16, paddingHorizontal: 24, borderRadius: 32, backgroundColor: '#E5F5FF' },
  text: { fontSize: 28, color: '#00A2FF' },
})
