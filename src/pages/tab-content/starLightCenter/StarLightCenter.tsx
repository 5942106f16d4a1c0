/*
 * Puts together the star page: the balance row, two folder tabs and the panels for the mall and
 * for earning stars. It owns the requests and hands their results down, so the dots on the tabs
 * and the content of the panels come from the same data. Both panels stay mounted and the closed
 * one is merely hidden, which keeps its state, such as the scroll position, while the user
 * switches. Effects tied to isShowing reload the goods, follow desc and report entries as the tab
 * comes and goes.
 */
import glowingStar from '@lobehub/fluent-emoji-3d/assets/1f31f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { ExchangeRightsDialogs } from '@/components/exchange-rights'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { useLoadedDay } from '@/core/api/freshness'
import { useRequest } from '@/core/api/useRequest'
import { type TabKey, useFocusedEffect } from '@/core/navigation'
import { rightsDialogProps } from '@/core/rewards/exchangeRights'
import { hasWelfareLeft, loadGoods } from '@/core/rewards/goods'
import { useStarBalance } from '@/core/rewards/useStarBalance'
import { selectHasTaskReward, setHasTaskReward1, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeDailyTask } from '@/core/user/completeTask'
import { TaskListView } from '@/pages/rewards/tasks/TaskListView'
import { BalanceRow } from './BalanceRow'
import { FolderTab } from './FolderTab'
import { MallFolder } from './MallFolder'
import { PassBanners } from './PassBanners'
import { usePasses } from './usePasses'

/** The two services have different names for the same button. */
function reportClick(btn_name: string, 按钮名称 = btn_name) {
  // With one argument both services get the same name; the second argument replaces it for the
  // first service alone.
  track('赚奖品_星光商城界面_按钮点击', { 按钮名称 })
  sensorsTrack('starcenter_CLICK', { btn_name })
}

export function StarLightCenter({ activePageKey, desc }: { activePageKey: TabKey; desc?: string }) {
  const dispatch = useAppDispatch()
  // The page can be mounted while another tab is in front, so the balance and goods requests and
  // the entry reports depend on this flag. The passes don't: they load on focus.
  const isShowing = activePageKey === 'StarCenter'
  const hasTaskReward = useAppSelector(selectHasTaskReward)
  const { data: balance } = useStarBalance(isShowing)
  const day = useLoadedDay()
  const goods = useRequest([starMallApi.getMallList], loadGoods, { enabled: isShowing })
  const passes = usePasses()
  const [folder, setFolder] = useState<'mall' | 'earn'>('mall')
  // Kept here rather than in MallFolder because the rights dialog, a sibling of the mall, shows
  // this good's picture.
  const [selectedGood, setSelectedGood] = useState<GoodsRecord>()
  const [showsRights, setShowsRights] = useState(false)

  // While isKnown is false the balance row gets undefined rather than false, so "not loaded" stays
  // distinct from "no time left".
  const { timeLeft, isKnown } = passes.exchangeRights
  // Goods that haven't loaded count as an empty list, so the mall's dot stays off until the data
  // is there.
  const hasWelfare = hasWelfareLeft(goods.data ?? [])
  const hasPassReward = passes.hasAssistDot || passes.hasStarDot

  // Also before the child opens this tab: the task is done once the app shows its tabs, and the reward waits here.
  useFocusedEffect(() => {
    // The day is among the dependencies so that an app left open past a change of day completes
    // the task for the new day too.
    completeDailyTask('starCentreOpened')
  }, [isShowing, day])
  useEffect(() => {
    goods.reload()
  }, [isShowing])
  useEffect(() => {
    // Depends on isShowing and desc but not on folder: the user can go back to the mall without
    // being returned here, and the tasks open again the next time the tab is shown with the same
    // desc.
    if (isShowing && desc === 'taskList') setFolder('earn')
  }, [isShowing, desc])
  useFocusedEffect(() => {
    // Welfare goods and pass rewards are merged into one flag in the store, which code outside
    // this page can read.
    dispatch(setHasTaskReward1(hasWelfare || hasPassReward))
  }, [hasWelfare, hasPassReward])
  useEffect(() => {
    // Nothing is reported for a hidden tab. An unknown balance is sent as 0.
    if (!isShowing) return
    const entry = folder === 'mall' ? '赚奖品_星光商城界面_进入' : '赚奖品_赚奖品界面_进入'
    track(entry, { 来源: 'tab_按钮_赚奖品', 星光值数量: balance ?? 0 })
    if (folder === 'earn') sensorsTrack('startask_ENTER', { source: '选项卡_星光商城' })
  }, [isShowing, folder, balance])

  const openMall = () => {
    reportClick('选项卡_星光商城', '赚奖品_星光商城按钮')
    // Sent from the press handler, so the mall shown by default on opening doesn't send it. The
    // matching event for the earning folder comes from the effect above, which also covers a
    // folder opened through desc.
    sensorsTrack('starshop_ENTER', { source: '选项卡_赚星光' })
    setFolder('mall')
  }
  const openEarn = () => {
    reportClick('选项卡_赚星光', '赚星光')
    setFolder('earn')
  }
  const openRights = () => {
    reportClick('实物兑换资格按钮')
    // Asks again if the rights are still unknown, for instance after a failed load. The dialog
    // opens at once and doesn't wait for the answer.
    if (!isKnown) passes.exchangeRights.reload()
    setShowsRights(true)
  }

  return (
    <>
      <BalanceRow balance={balance} hasRights={isKnown ? timeLeft > 0 : undefined} onRights={openRights} />
      <View style={s.tabs}>
        <FolderTab title="星光商城" icon={gift} isOpen={folder === 'mall'} hasDot={hasWelfare} onPress={openMall} />
        <FolderTab
          title="赚星光"
          icon={folder === 'earn' ? star : glowingStar}
          isOpen={folder === 'earn'}
          hasDot={hasTaskReward || hasPassReward}
          onPress={openEarn}
        />
      </View>
      <View style={[s.panel, folder !== 'mall' && s.hidden]}>
        <MallFolder goods={goods} balance={balance} onSelected={setSelectedGood} />
      </View>
      <View style={[s.panel, s.earnPanel, folder !== 'earn' && s.hidden]}>
        <ScrollView contentContainerStyle={s.earn}>
          <PassBanners passes={passes} />
          <TaskListView activePageKey={activePageKey} taskType="做任务赚星光" page="星光中心" />
        </ScrollView>
      </View>
      {showsRights && (
        <ExchangeRightsDialogs
          {...rightsDialogProps(passes.exchangeRights)}
          specialImg={selectedGood?.goodsImgNew}
          openvip={() => reportClick('实物兑换资格_开通vip')}
          onInvite={() => reportClick('实物兑换资格弹窗_邀请助力', '实物兑换资格_邀请助力')}
          onClose={() => setShowsRights(false)}
        />
      )}
    </>
  )
}

/**
 * The bottom margin of -1 lets the tabs overlap the panel by a hair, so no gap shows between an
 * open tab and its panel.
 */
const s = sheet({
  tabs: { flexDirection: 'row', justifyContent: 'center', gap: 10, marginTop: 32, marginBottom: -1 },
  panel: { flex: 1, borderTopLeftRadius: 40, borderTopRightRadius: 40, backgroundColor: colors.white },
  earnPanel: { paddingTop: 10 },
  hidden: { display: 'none' },
  earn: { gap: 32, paddingHorizontal: SIDE_SPACE, paddingTop: 22, paddingBottom: 80 },
})
