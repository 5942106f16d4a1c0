/*
 * Shows one system notice as a letter and, for a game notice, adds a poster and a button below it.
 * The notice arrives complete in the route params, so nothing is fetched here. The notice's url
 * decides whether the extra part is drawn, and the button then enters the game centre. Page
 * colours come from the theme.
 */
import flag from '@lobehub/fluent-emoji-3d/assets/1f3c1.webp'
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import { Image } from 'expo-image'
import { View } from 'react-native'
import { track } from '@/analytics/events'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { entryNavigateFn, setParams, useParams } from '@/core/navigation'
import { selectThemeType, useAppSelector } from '@/core/store'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { gradient } from '@/platform/gradient'
import { NoticeLetter } from './NoticeLetter'

/** A system notice. One about the challenge game also leads to the game. */
export default function NoticeDetailPage() {
  // The notice centre fills these params from the record's inform fields and its send_date, so
  // title and url can be read directly.
  const notice = useParams('noticeDetail')
  const { valueNoticeBg1, valueNoticeBg2 } = themeList[useAppSelector(selectThemeType)]

  const play = () => {
    // Uses the same event name as a tap in the notice list. The button name tells the two apart,
    // and the type is fixed to '活动' here, while the list reports a system notice as '系统消息'.
    track('点击_通知中心页_通知', { 通知标题: notice.title, 通知类型: '活动', 按钮名称: 'Pindo通知-参与挑战按钮' })
    // The target is fixed: a notice with url 'gameBox' and one with 'gameCenter' both lead to
    // 'gameCenter'.
    entryNavigateFn('gameCenter', { setParams }, { 来源: '通知详情' })
  }

  return (
    <Screen
      header={{ title: '系统通知', isCenter: true }}
      backdrop={<Backdrop background={valueNoticeBg1} />}
      style={{ backgroundColor: valueNoticeBg2 }}
    >
      <NoticeLetter notice={notice} paper="/app/system-notice-bg.png">
        {(notice.url === 'gameBox' || notice.url === 'gameCenter') && (
          <>
            <View style={[s.poster, gradient('160deg, #58C4FF, #6A73FB')]}>
              <Image source={flag} style={s.prop} />
              <Mascot mood="cheering" size={hd(240, 440)} />
              <Image source={trophy} style={s.prop} />
            </View>
            <PillButton text="参与挑战" onPress={play} style={[s.play, fills.orange]} />
          </>
        )}
      </NoticeLetter>
    </Screen>
  )
}

/**
 * The row centres its children with their margins included, so the 80 above the flag and the
 * trophy lowers each by half of that, 40, against the mascot.
 */
const s = sheet({
  poster: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    height: hd(340, 640),
    marginTop: 40,
    borderRadius: 46,
  },
  prop: { width: hd(120, 220), height: hd(120, 220), marginTop: 80 },
  play: { alignSelf: 'center', width: 300, height: 92, marginTop: 40 },
})
