import { useNavigation, useRoute } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { Image } from 'expo-image'
import { type ReactElement, useEffect, useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { track } from '@/analytics/events'
import { sourceList } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useBackHandler } from '@/components/hooks/systemBars'
import type { TabKey } from '@/core/navigation'
import { useParams } from '@/core/navigation'
import { useSession } from '@/core/session/useSession'
import {
  selectHasTaskReward,
  selectHasTaskReward1,
  selectHomePageDot,
  selectIsFinishGrade,
  selectIsLogin,
  selectOpenInfo,
  selectPindoRedDot,
  selectUserPageRed,
  setIsFinshGrade,
  setIsVip,
  setIsVipDb,
  setLogout,
  setMemberShipGoWhere,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import gameActive from '@/pages/assets/game-active-icon2.webp'
import gameInactive from '@/pages/assets/game-inactive-icon2.webp'
import homeActive from '@/pages/assets/home-active-icon.svg'
import homeInactive from '@/pages/assets/home-inactive-icon.svg'
import toTop from '@/pages/assets/homepage/totop.svg'
import starActive from '@/pages/assets/starcenter-active-icon.svg'
import starInactive from '@/pages/assets/starcenter-inactive-icon.svg'
import studyActive from '@/pages/assets/studycenter-active-icon.svg'
import studyInactive from '@/pages/assets/studycenter-inactive-icon.svg'
import userActive from '@/pages/assets/userpage-active-icon.svg'
import userInactive from '@/pages/assets/userpage-inactive-icon.svg'
import { lazyScreen } from '../lazyScreen'
import { OpenScreenOverlay } from '../OpenScreen'
import { usePushes } from '../push'
import { AppTabPager } from './AppTabPager'
import { HomePage } from './HomePage'
import { countNotices, pressBack, useAccountDot, useGameAddress, useNoticeCount, useStartRequests } from './rootEffects'
import { pressEvents, type TabRequest, tabAskedFor, tabs } from './rules'

const StudyCenterPage = lazyScreen(() => import('@/pages/tab-content/studyCenter'))
const GameCenterPage = lazyScreen(() => import('@/pages/tab-content/gameCenter'))
const StarLightCenterPage = lazyScreen(() => import('@/pages/tab-content/starLightCenter'))
const UserPage = lazyScreen(() => import('@/pages/tab-content/userPage'))
const ImproveInfo = lazyScreen(() => import('@/pages/account/improveInfo'))

type Stack = Record<string, TabRequest | undefined>

export default function RootTabsPage() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation<StackNavigationProp<Stack>>()
  const { key: ownRoute } = useRoute()
  const params = useParams('index')
  const isLogin = useAppSelector(selectIsLogin)
  const isFinishGrade = useAppSelector(selectIsFinishGrade)
  const openInfo = useAppSelector(selectOpenInfo)
  const session = useSession()

  const [activeKey, setActiveKey] = useState<TabKey>('home')
  const [desc, setDesc] = useState('')
  const [fromWhere, setFromWhere] = useState('')
  const [outFirst, setOutFirst] = useState(false)
  const homeList = useRef<ScrollView>(null)

  const open = (key: TabKey, game: string) => {
    setActiveKey(key)
    setDesc(game)
  }
  /** Clear the params so that the next stack change doesn't switch the tab again. */
  const clearOwnRequest = () => navigation.setParams({ tabPage: undefined, desc: undefined })

  useEffect(() => setOutFirst(false), [session])
  useAccountDot()
  useEffect(
    () =>
      navigation.addListener('state', () => {
        const { routes, index } = navigation.getState()
        const top = routes[index]
        if (!top?.params?.tabPage) return
        const asked = tabAskedFor(top.params)
        if (asked) open(asked.key, asked.desc)
        if (top.key === ownRoute) clearOwnRequest()
      }),
    [navigation, ownRoute],
  )
  usePushes()
  useEffect(() => {
    const { loginOut, tabPage } = params
    if (loginOut) {
      dispatch(setLogout())
      // A membership response may have set them again by now. A later one still would.
      setTimeout(() => {
        dispatch(setIsVip(false))
        dispatch(setIsVipDb(false))
      }, 20)
    }
    if (!tabPage) return
    const asked = tabAskedFor({ tabPage })
    if (asked) open(asked.key, '')
    clearOwnRequest()
  }, [])
  useBackHandler(pressBack)
  useNoticeCount(activeKey === 'home')
  useGameAddress()
  useStartRequests()

  const press = (key: TabKey, oldKey: TabKey) => {
    const { sensors, zhuge } = pressEvents(key, oldKey, new Date().getHours())
    for (const event of sensors) sensorsTrack(...event)
    dispatch(setMemberShipGoWhere(sourceList[key] ?? ''))
    if (key === 'home') countNotices(0)
    track(...zhuge, true)
    setFromWhere(key === 'gameCenter' ? 'tab按钮_数学游戏' : '')
    open(key, '')
  }

  const dots: Partial<Record<TabKey, boolean>> = {
    home: useAppSelector(selectHomePageDot),
    gameCenter: useAppSelector(selectPindoRedDot),
    StarCenter: useAppSelector((state) => selectHasTaskReward(state) || selectHasTaskReward1(state)),
    UserPage: useAppSelector(selectUserPageRed),
  }

  if (isLogin && !isFinishGrade) return <ImproveInfo key={session} onSuccess={() => dispatch(setIsFinshGrade(true))} />

  const item = (key: TabKey) => ({ key, text: tabs[key].text, redDot: dots[key] ?? false, ...icons[key] })
  const barList = [
    { ...item('home'), outFirst, ...(outFirst && { activeIcon: icon(toTop) }) },
    item('studyCenter'),
    item('gameCenter'),
    item('StarCenter'),
    item('UserPage'),
  ]

  return (
    <>
      <AppTabPager
        // The tabs mount anew at each login and log-out, so that none keeps the last account's data.
        key={session}
        barList={barList}
        activeKey={activeKey}
        onActiveKeyChange={press}
        scrollToTop={() => homeList.current?.scrollTo({ y: 0, animated: true })}
      >
        <HomePage
          key="home"
          activePageKey={activeKey}
          setKey={open}
          setHomeOutFirst={(isOut, list) => {
            if (!list) return
            setOutFirst(isOut)
            homeList.current = list
          }}
        />
        <StudyCenterPage key="studyCenter" activePageKey={activeKey} />
        <GameCenterPage
          key="gameCenter"
          activePageKey={activeKey}
          desc={desc}
          fromWhere={fromWhere}
          setDesc_={setDesc}
        />
        <StarLightCenterPage key="StarCenter" activePageKey={activeKey} desc={desc} />
        <UserPage key="UserPage" activePageKey={activeKey} />
      </AppTabPager>
      {isFinishGrade && openInfo.isActive && <OpenScreenOverlay openInfo={openInfo} />}
    </>
  )
}

const s = sheet({
  icon: { width: hd(48, 45), height: hd(48, 45) },
  game: { width: 112, height: 112 },
})

const icon = (source: number, style = s.icon) => <Image source={source} style={style} />

const icons: Record<TabKey, { activeIcon: ReactElement; inactiveIcon: ReactElement }> = {
  home: { activeIcon: icon(homeActive), inactiveIcon: icon(homeInactive) },
  studyCenter: { activeIcon: icon(studyActive), inactiveIcon: icon(studyInactive) },
  gameCenter: { activeIcon: icon(gameActive, s.game), inactiveIcon: icon(gameInactive, s.game) },
  StarCenter: { activeIcon: icon(starActive), inactiveIcon: icon(starInactive) },
  UserPage: { activeIcon: icon(userActive), inactiveIcon: icon(userInactive) },
}
