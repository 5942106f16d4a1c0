import { useEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { type AppVersionInfo, homeApi } from '@/core/api'
import { storePage } from '@/core/navigation/storeLinks'
import { ToastCustom } from '@/core/ports/toast'
import { loadOr, storage } from '@/core/storage'
import {
  setCheckedVersion,
  setNextUpdateVersion,
  setNotNewVersion,
  setUpdateInstallVersion,
  useAppDispatch,
} from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { listOf } from '@/core/utils/safe'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { openAddress } from '@/platform/openAddress'
import { os } from '@/platform/os'
import { getNowSystemName } from '@/platform/storeKey'
import { ApkDownloadModal } from './ApkDownloadModal'
import { offerAtStart, urgencyOf } from './rules'
import { OfferText, UpdateCard } from './UpdateCard'

type Offer = { notes: string[]; isForced: boolean; remember: string }

/** `fromUserPage`: a manual check, which always shows its result. `onHide`: called when it has nothing more to show. */
type Props = { fromUserPage?: boolean; onHide?: () => void }

async function newestInStore() {
  const [{ data }, store] = await Promise.all([
    homeApi.getAppVersion(),
    os === 'ios' ? 'iOS' : getNowSystemName(deviceInfoApp._brand()),
  ])
  const newest = (JSON.parse(data.info) as AppVersionInfo)[store]
  if (!newest) throw new Error(`no version for ${store}`)
  return newest
}

/** On mount, checks the app store for a newer version and offers it. */
export function StoreVersionCheckModal({ fromUserPage = false, onHide }: Props) {
  const dispatch = useAppDispatch()
  const [offer, setOffer] = useState<Offer>()
  const [isDownloading, setIsDownloading] = useState(false)

  const endQuietly = (answer: string) => {
    dispatch(setNotNewVersion(true))
    dispatch(setCheckedVersion(true))
    if (!fromUserPage) return
    ToastCustom(answer, 2000)
    onHide?.()
  }

  const check = async () => {
    const newest = await newestInStore()
    const running = deviceInfoApp._version()
    const urgency = urgencyOf(newest, running)
    if (urgency === 'none') return endQuietly('已经是最新版')
    dispatch(setUpdateInstallVersion(newest.version))
    const made = fromUserPage
      ? { remember: '' }
      : offerAtStart(newest, running, await loadOr<string | undefined>('NEWVERSION', undefined))
    if (made) setOffer({ notes: listOf(newest.info), isForced: urgency === 'forced', ...made })
    else endQuietly('')
  }

  useEffect(() => {
    check().catch(() => endQuietly('检查更新失败，请稍后重试'))
  }, [])

  const update = () => {
    if (isDovrel() && deviceInfoApp._isTablet()) return setIsDownloading(true)
    openAddress(storePage()).catch(() => {})
    dispatch(setCheckedVersion(true))
    onHide?.()
  }

  const postpone = () => {
    setOffer(undefined)
    // Order matters: the second action triggers the hot update check, which reads the first.
    dispatch(setNextUpdateVersion(true))
    dispatch(setCheckedVersion(true))
    if (offer?.remember) storage.save({ key: 'NEWVERSION', data: offer.remember, expires: null })
    onHide?.()
  }

  if (!offer) return null
  return (
    <>
      <UpdateCard
        isVisible
        title="发现新版本啦！"
        now={{ text: '立刻升级', onPress: update }}
        later={offer.isForced ? undefined : { text: '下次再说', onPress: postpone }}
      >
        <OfferText />
        {offer.notes.length > 0 && (
          <ScrollView style={s.notes}>
            {offer.notes
              .map((note, at) => `${at + 1}.${note}`)
              .map((line) => (
                <Text key={line} style={s.note}>
                  {line}
                </Text>
              ))}
          </ScrollView>
        )}
      </UpdateCard>
      {isDownloading && <ApkDownloadModal show onHide={() => setIsDownloading(false)} />}
    </>
  )
}

const s = sheet({
  // Long notes scroll: the buttons must stay on the screen. Half a line shows that there are more.
  notes: { alignSelf: 'stretch', flexGrow: 0, maxHeight: 220, marginTop: 16 },
  note: { fontSize: 26, lineHeight: 40, color: colors.textSecondary },
})
