import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { ProgressBar } from '@/components/ui/ProgressBar'
import { settings } from '@/core/settings'
import { loadOr, storage } from '@/core/storage'
import { selectUpdateInstallVersion, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { downloadFile, externalFile, fileExists } from '@/platform/files'
import { installApk } from '@/platform/installApk'
import { percentOf } from './rules'

const SOURCE = `${settings.resourceOrigin}/app/zornelapp_dovrel.apk`
/** Storage key for the version of the fully downloaded APK. */
const KEY = 'UPDATEVERSION'

/** Downloads the APK and opens the system installer, for the maker's tablets, which have no app store. */
export function ApkDownloadModal({ show, onHide }: { show: boolean; onHide: () => void }) {
  const [version] = useState(useAppSelector(selectUpdateInstallVersion))
  const [percent, setPercent] = useState(0)
  const [hasFailed, setHasFailed] = useState(false)
  const [, run] = useOneAtATime()

  const install = async () => {
    const file = externalFile('zornelapp.apk')
    if ((await loadOr(KEY, '')) !== version || !(await fileExists(file))) {
      // Clear the marker first, so that a partial download is never installed.
      await storage.remove({ key: KEY })
      await downloadFile(SOURCE, file, ({ written, length }) => setPercent(percentOf(written, length)))
      await storage.save({ key: KEY, data: version, expires: null })
    }
    installApk(file)
    onHide()
  }

  const start = () => {
    setHasFailed(false)
    setPercent(0)
    run(install).catch(() => setHasFailed(true))
  }
  useEffect(start, [])

  return (
    <DialogCard isVisible={show} title="检查更新" style={s.box}>
      <Text style={s.text}>{hasFailed ? '更新失败，请检查网络后重试' : '检查更新中，请稍后'}</Text>
      {hasFailed ? (
        <View style={s.choices}>
          <PillButton text="关闭" kind="pale" fontSize={28} onPress={onHide} style={s.choice} />
          <PillButton text="重试" fontSize={28} onPress={start} style={s.choice} />
        </View>
      ) : (
        <ProgressBar label="下载进度" percent={percent} color="#2FD08C" style={s.bar} />
      )}
    </DialogCard>
  )
}

const s = sheet({
  box: { width: 654, height: 280, justifyContent: 'center', padding: 0 },
  text: { marginTop: 16, fontSize: 28, lineHeight: 40, color: colors.textSecondary },
  bar: { width: 460, height: 8, marginTop: 40, borderRadius: 4, backgroundColor: '#E6E9ED' },
  choices: { flexDirection: 'row', marginTop: 24, gap: 24 },
  choice: { width: 220, height: 72 },
})
