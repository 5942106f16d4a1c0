/*
 * Shows a web game in a web view, either as a root tab or, when no active tab key is passed, as a
 * screen with its own header. One loading store holds progress, readiness and failure: an effect
 * starts it for each address or remount, messages from the game change it through `hear`, and the
 * render picks the web view, the loading screen and the failure dialog from it. A failure unmounts
 * the web view, so recovery begins with `startLoading`, which clears the failure. Messages to the
 * game go through `post`, which does nothing while no view is mounted.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { track } from '@/analytics/events'
import { gameFunctions } from '@/bridge/functions'
import { PageHeader } from '@/bridge/PageHeader'
import { assignment, personalScript, quoted, startScript } from '@/bridge/startScript'
import { reportLoadFailure } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { GameModal } from '@/components/game-modal'
import { NicknameModal } from '@/components/nickname-modal'
import { GradeSetModal } from '@/components/study-level/GradeSetModal'
import { Screen } from '@/components/ui/layout/Screen'
import { webViewBaseURLList } from '@/core/api/http'
import { back, entryNavigateFn, type TabKey, useIsOnTop, useParams } from '@/core/navigation'
import { loadGameAddress } from '@/core/navigation/gameAddress'
import { showAppTab } from '@/core/ports/appTab'
import { environmentOf } from '@/core/settings'
import {
  displayName,
  selectAvatarFrameId,
  selectFirstOpenPindo,
  selectGameBaseUrl,
  selectGameReLoad,
  selectSiteEnv,
  selectVipName,
  setFirstOpenPindo,
  setPindoRedDot,
  store,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { WebView, type WebViewHandle } from '@/platform/webView'
import { LoadingScreen } from './LoadingScreen'
import { createLoading } from './loading'
import { type GameAppMessage, hear } from './messages'
import { addressOf, engineCheck, firstSourceOf, globalsOf, sourcesOf } from './rules'
import { useLandscapeTabs } from './useLandscapeTabs'
import { useSound } from './useSound'

/** Passed by the root tab page; all undefined when the game is a standalone screen. */
type Props = {
  activePageKey?: TabKey
  /** Id of a game to open. */
  desc?: string
  /** How the child came to the tab, for analytics. */
  fromWhere?: string
  /**
   * Called with an empty string once the id has been posted to the game.
   */
  setDesc_?: (desc: string) => void
}

export default function GameCenterPage({ activePageKey, desc = '', fromWhere = '', setDesc_ }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isOnTop = useIsOnTop()
  const params = useParams('gameCenter')
  const firstOpen = useAppSelector(selectFirstOpenPindo)
  const isReloadWanted = useAppSelector(selectGameReLoad)
  const base = useAppSelector(selectGameBaseUrl)
  const env = environmentOf(useAppSelector(selectSiteEnv))
  const vipName = useAppSelector(selectVipName)
  const frameId = useAppSelector(selectAvatarFrameId)
  const visitor = useVisitor()
  const { user, isLogin } = visitor

  const isActive = activePageKey === 'gameCenter'
  const isStandalone = activePageKey === undefined
  // A standalone game is seen but not active, so whatever depends on `isActive`, such as landscape
  // and opening a game by id, stays off there.
  const isSeen = isActive || isStandalone
  // Created once per mount. Its functions keep their identity, so the subscription and the effects
  // below don't restart at each render.
  const [loading] = useState(createLoading)
  const now = useSyncExternalStore(loading.subscribe, loading.read)
  const { progress, status, isReady, failure } = now
  const [tip, setTip] = useState('参与比赛答题，既能快乐学习还能换奖品~')
  const [remounts, setRemounts] = useState(0)
  const [isNaming, setIsNaming] = useState(false)
  const [isSettingGrade, setIsSettingGrade] = useState(false)
  const [wantsLandscape, setWantsLandscape] = useState(false)
  // Other screens and dialogs are laid out for portrait only.
  const isLandscape = useIsFocused() && wantsLandscape && isActive

  const view = useRef<WebViewHandle>(null)
  // Address of the page that started last. It is a ref because a relayed request checks it only
  // after the response arrives, when another page may have started.
  const shown = useRef('')
  const post = (message: GameAppMessage) => view.current?.post(JSON.stringify(message))
  // A visitor's URL has an extra `preLoad=0&`, so signing in or out changes the address, which
  // replaces the web view and starts a new load.
  const address = addressOf(base, isLogin, env)
  const { globals, personal } = globalsOf(visitor, frameId)
  const newGlobals = assignment(globals)
  const scopedScript = personalScript(personal)

  // Reads the store after the request, because `base` still has the value of the render that made
  // this function. A request that succeeds but leaves the URL empty is a failure too.
  const findGame = () =>
    loadGameAddress().then(() => {
      if (!store.getState().user.gameBaseUrl) loading.fail()
    }, loading.fail)
  /** Every load starts from nothing, upright and with the tab bar, which is the way out. */
  const startLoading = () => {
    loading.start(isLogin)
    showAppTab()
    setWantsLandscape(false)
  }
  const reload = () => {
    startLoading()
    view.current?.reload()
  }
  const follow = (entry: string, given: Record<string, unknown>) => entryNavigateFn(entry, navigation, given)

  // The web view's key is made of the same two values, so a new view comes with a new load. For a
  // signed-in child the timeout runs even while the address is empty. The cleanup stops the old
  // load's timers.
  useEffect(() => {
    startLoading()
    return loading.end
  }, [address, remounts])
  // The root tab page requests the game URL at launch. Retry if it is still missing when the tab is shown.
  useEffect(() => {
    // Runs when visibility changes, not when `base` does, so a failed request isn't repeated in a
    // loop.
    if (isSeen && !base) findGame()
  }, [isSeen])
  // Full progress makes the game ready 150 ms later, even if the game doesn't say so itself.
  // Leaving the tab within that time cancels the timer, and coming back sets it again.
  useEffect(() => {
    if (progress <= 99 || !isActive) return
    const timer = setTimeout(loading.ready, 150)
    return () => clearTimeout(timer)
  }, [loading, progress, isActive])
  useEffect(() => {
    const timer = setTimeout(() => setTip('首次加载游戏资源，请耐心等待'), 3000)
    return () => clearTimeout(timer)
  }, [activePageKey])
  // The count is part of the web view's key, so raising it replaces the view instead of reloading
  // the page inside it.
  useEffect(() => {
    if (isReloadWanted) setRemounts((count) => count + 1)
  }, [isReloadWanted])
  // Brings changed user data into the page that is already open, without a reload. Later page
  // loads get it from the scripts passed to the web view.
  useEffect(() => {
    view.current?.run(newGlobals)
    view.current?.runScoped(scopedScript)
  }, [newGlobals, scopedScript.script])

  useSound(post, activePageKey, now)
  useLandscapeTabs(isLandscape)
  // With its web view unmounted, a failed game can no longer send the messages that show the tab
  // bar or turn the screen back.
  useEffect(() => {
    if (!failure) return
    showAppTab()
    setWantsLandscape(false)
  }, [failure])
  // Restore the tab bar on leaving: a push notification may switch tabs in the middle of a game.
  useEffect(() => (isActive ? () => void showAppTab() : undefined), [isActive])

  // The id waits until the tab is active and the game is ready. Clearing it keeps the next tab
  // change from opening the same game again; the rerun this causes stops at the empty string.
  useEffect(() => {
    if (!isActive || !isReady || desc === '') return
    post({ url: 'openGame', data: desc, code: '200' })
    setDesc_?.('')
  }, [isActive, isReady, desc])
  // Without `fromWhere` and params this is 'tab入口'. Params that lack 来源 give undefined, and then
  // nothing is stored below.
  const firstSource = firstSourceOf({ fromWhere, params })
  useEffect(() => {
    if (isReady && !firstOpen && firstSource) dispatch(setFirstOpenPindo(firstSource))
  }, [dispatch, isReady, firstOpen, firstSource])

  const game = (
    <View style={s.frame}>
      {address !== '' && !failure && (
        <WebView
          key={`${address} ${remounts}`}
          ref={view}
          source={{ uri: address }}
          startScript={startScript({
            functions: gameFunctions,
            globals: { ...globals, __vipTypeText__: quoted(vipName) },
            before: engineCheck,
          })}
          scopedScript={scopedScript}
          onStart={(from) => {
            shown.current = from
          }}
          onMessage={(text, from) =>
            hear(text, {
              address: from,
              shown: () => shown.current,
              isOnTop,
              isActive,
              isLogin,
              loading,
              post,
              reload,
              follow,
              turn: setWantsLandscape,
              openDialog: (name) => {
                if (name === 'changeName') setIsNaming(true)
                else if (name === 'changeGrade') setIsSettingGrade(true)
                else return
                // Reached only for the two known dialogs; another name leaves the orientation
                // alone.
                setWantsLandscape(false)
              },
              setRedDot: (hasDot) => dispatch(setPindoRedDot(hasDot)),
              // Reads the first source when the game asks. After a plain tab visit that stored
              // 'tab入口', the answer is first 'tab入口' and last '自动加载'.
              sources: () => sourcesOf(store.getState().user.firstOpenPindo, { fromWhere, params }),
              questionSite: webViewBaseURLList[env],
              userId: user.user_id,
              publisher: user.publisher,
            })
          }
          onTerminate={reload}
          onError={(error) => {
            // Keeps an earlier 'version' failure, so a load error after it doesn't change the
            // dialog.
            loading.fail()
            reportLoadFailure(error, address)
          }}
          style={s.game}
        />
      )}
      {!isReady && (
        <LoadingScreen progress={progress} status={status} tip={tip} isLandscape={isLandscape} isSeen={isSeen} />
      )}
      <GameModal
        show={failure !== undefined}
        isVersionError={failure === 'version'}
        backPress={() => follow('home', {})}
        reload={() => {
          // Clearing the failure mounts the web view again if there is an address. Without a base
          // URL there is nothing to mount, so the URL is requested once more.
          startLoading()
          if (!base) findGame()
        }}
      />
      <NicknameModal
        isShow={isNaming}
        text={displayName(user)}
        hide={() => setIsNaming(false)}
        cancel={() => track('点击_修改昵称弹窗_取消')}
        confirm={() => track('点击_修改昵称弹窗_确认')}
      />
      <GradeSetModal
        show={isSettingGrade}
        close={() => setIsSettingGrade(false)}
        confirm={() => setIsSettingGrade(false)}
      />
    </View>
  )
  if (!isStandalone) return game

  // Without the tab bar the header is the only visible way out: the game's "back" message is ignored.
  return (
    <Screen>
      <PageHeader title="数学游戏" onBack={back} />
      {game}
    </Screen>
  )
}

const s = sheet({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: '#f5f5f5' },
  game: { flex: 1, backgroundColor: '#F5F5F5' },
})
