import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ProgressBar } from '@/components/ui/ProgressBar'
import { settings } from '@/core/settings'
import { selectCheckedVersion, selectNextUpdateVersion, selectNotNewVersion, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { os } from '@/platform/os'
import {
  checkUpdate,
  downloadUpdate,
  isFirstTime,
  isRolledBack,
  markSuccess,
  type ScriptPackage,
  switchLater,
  switchNow,
} from '@/platform/scriptUpdate'
import { systemAlert } from '@/platform/systemAlert'
import { percentOf, sizeText } from './rules'
import { OfferText, UpdateCard } from './UpdateCard'

const { appKey } = settings.hotUpdateKeys[os]

type Phase = { is: 'offer'; update: ScriptPackage } | { is: 'downloading' } | { is: 'ready'; hash: string }

/** After the store version check, looks for a hot update and downloads it silently or offers it. */
export function HotUpdateDialog() {
  const hasAskedStore = useAppSelector(selectCheckedVersion)
  const isNewest = useAppSelector(selectNotNewVersion)
  const isStoreUpdatePostponed = useAppSelector(selectNextUpdateVersion)
  const [isShown, setIsShown] = useState(false)
  const [phase, setPhase] = useState<Phase>({ is: 'downloading' })
  const [{ received, total }, setProgress] = useState({ received: 0, total: 0 })
  const [, run] = useOneAtATime()

  /** `later`: apply the update at the next launch, without prompting. */
  const download = (update: ScriptPackage, later: boolean) =>
    run(async () => {
      setPhase({ is: 'downloading' })
      try {
        const hash = await downloadUpdate(update, setProgress)
        if (later) return switchLater(hash)
        setPhase({ is: 'ready', hash })
        setIsShown(true)
      } catch {
        setIsShown(false)
      }
    })

  const check = async () => {
    const update = await checkUpdate(appKey)
    if (!update?.metaInfo || update.expired || update.upToDate) return
    if (JSON.parse(update.metaInfo).slient === 1 || isStoreUpdatePostponed) {
      return download(update, isStoreUpdatePostponed)
    }
    setPhase({ is: 'offer', update })
    setIsShown(true)
  }

  useEffect(() => {
    if (!hasAskedStore) return
    if (isFirstTime()) markSuccess()
    else if (isRolledBack()) systemAlert('抱歉', '刚刚更新遭遇错误，已为您恢复到更新前版本')
    check().catch(() => {})
  }, [hasAskedStore, isStoreUpdatePostponed])

  const isVisible = isShown && hasAskedStore && isNewest
  const hide = () => setIsShown(false)

  if (phase.is === 'offer') {
    return (
      <UpdateCard
        isVisible={isVisible}
        title="发现新版本啦"
        now={{ text: '立刻升级', onPress: () => download(phase.update, false) }}
        later={{ text: '下次再说', onPress: hide }}
      >
        <OfferText />
      </UpdateCard>
    )
  }
  if (phase.is === 'ready') {
    const restartLater = () => {
      hide()
      switchLater(phase.hash)
    }
    return (
      <UpdateCard
        isVisible={isVisible}
        title={'新版本已经准备好啦！ \n 重启APP即可完成更新！'}
        now={{ text: '立即重启', onPress: () => switchNow(phase.hash) }}
        later={{ text: '稍后重启', onPress: restartLater }}
      />
    )
  }
  const percent = percentOf(received, total)
  return (
    <UpdateCard isVisible={isVisible} title="下载中">
      <View style={s.progress}>
        <Text style={[s.percent, { left: `${percent}%` }]}>{percent}%</Text>
        <ProgressBar label="下载进度" percent={percent} color={colors.primary} style={s.bar} />
      </View>
      <Text style={s.size}>
        {sizeText(received)}
        {total > 0 && `/${sizeText(total)}`}
      </Text>
    </UpdateCard>
  )
}

const s = sheet({
  progress: { width: 500, marginTop: 16, paddingTop: 48 },
  percent: { position: 'absolute', top: 0, marginLeft: -16, fontSize: 26, lineHeight: 40, color: colors.primary },
  bar: { height: 16, borderRadius: 8, backgroundColor: colors.primaryPale },
  size: { marginTop: 16, marginBottom: 24, fontSize: 26, lineHeight: 40, color: colors.textHint },
})
