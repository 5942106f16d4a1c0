/*
 * Loads the notices, sorts them with the rules module and opens the screen that belongs to the one
 * tapped. The unread number lives in the store: the page sets it from each loaded list, and the
 * list view lowers it as notices are opened. Which notices were opened is kept locally, on top of
 * the loaded data, so the order on screen stays put.
 */
import mailbox from '@lobehub/fluent-emoji-3d/assets/1f4ec.webp'
import { useEffect, useState } from 'react'
import { FlatList } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { type NoticeRecord, noticeApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { entryNavigateFn, navigate, setParams } from '@/core/navigation'
import { send } from '@/core/session/send'
import { useSession } from '@/core/session/useSession'
import { selectNoticeNum, selectThemeType, setNoticeNum, useAppDispatch, useAppSelector } from '@/core/store'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { fetchNotices, isNewNotice } from '@/core/user/notices'
import { NoticeItemBox } from './NoticeItemBox'
import { isSystemNotice, listed, targetOf } from './rules'

function openTarget({ inform, send_date }: NoticeRecord) {
  const { url = '' } = inform
  // An undefined target, an activity without a link, opens nothing. The detail screens get the
  // notice's inform fields and its send_date flattened into one params object.
  const target = targetOf(inform)
  if (target === 'webContentForNotice') navigate(target, { url })
  else if (target === 'entry') entryNavigateFn(url, { setParams }, { 来源: '通知中心页' })
  else if (target) navigate(target, { ...inform, send_date })
}

/** An opened notice keeps its place in the list until the next visit. */
function NoticeListView({ noticeList }: { noticeList: NoticeRecord[] }) {
  const dispatch = useAppDispatch()
  const noticeNum = useAppSelector(selectNoticeNum)
  const [openedIds, setOpenedIds] = useState<NoticeRecord['id'][]>([])
  // Opened notices are replaced by copies marked as read, and the loaded records stay untouched.
  // As listed is not run again here, the row loses its dot without moving.
  const rows = noticeList.map(
    (notice): NoticeRecord => (openedIds.includes(notice.id) ? { ...notice, operate_status: '已读' } : notice),
  )

  const open = (notice: NoticeRecord) => {
    const { id, inform, operate_status } = notice
    // The tapped item comes from rows, so a notice opened earlier already reads '已读' here and is
    // not subtracted twice. With 2 unread, opening one gives 1, and opening it again leaves 1.
    if (operate_status === '未读') {
      // The check keeps the number from going below zero.
      if (noticeNum > 0) dispatch(setNoticeNum(noticeNum - 1))
      setOpenedIds([...openedIds, id])
    }
    track('点击_通知中心页_通知', {
      通知标题: inform.title,
      通知类型: isSystemNotice(inform) ? '系统消息' : '活动',
      按钮名称: '通知内容查看',
    })
    // Sent on every tap, even for a notice already read. The local mark and the number are set
    // beforehand and do not depend on the answer.
    send(() => noticeApi.upDateNoticeStatus({ id, status: '已读' }))
    openTarget(notice)
  }

  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => <NoticeItemBox item={item} onPress={() => open(item)} />}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={s.list}
      ListFooterComponent={<MeadowFooter object={mailbox} minHeight={168} />}
      ListFooterComponentStyle={s.footer}
    />
  )
}

export default function NoticeCenterPage() {
  const dispatch = useAppDispatch()
  const noticeNum = useAppSelector(selectNoticeNum)
  const { valueNoticeBg1, valueNoticeBg2 } = themeList[useAppSelector(selectThemeType)]
  const notices = useRequest([noticeApi.getNoticeList, useSession()], () => fetchNotices().then(listed))

  useZhugeEnterPage('进入_通知中心页')
  useEffect(() => {
    // Until data arrives the number already in the store stays in the header. Then the exact count
    // replaces it, which also corrects earlier subtractions.
    if (notices.data) dispatch(setNoticeNum(notices.data.filter(isNewNotice).length))
  }, [dispatch, notices.data])

  return (
    <Screen
      header={{ title: '通知中心', isCenter: true, tips: noticeNum }}
      backdrop={<Backdrop background={valueNoticeBg1} />}
      edges={['top']}
      style={{ backgroundColor: valueNoticeBg2 }}
    >
      <LoadState request={notices} empty="暂无通知">
        {(noticeList) => <NoticeListView noticeList={noticeList} />}
      </LoadState>
    </Screen>
  )
}

const s = sheet({
  list: { flexGrow: 1, gap: 32, paddingTop: 48, paddingHorizontal: SIDE_SPACE },
  footer: { flexGrow: 1 },
})
