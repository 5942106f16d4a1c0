/*
 * Shows a hosted page that the route params select. `openedBy` turns them into an address, title
 * and label, `usePage` runs the page and passes its messages to the handlers given here, and
 * `PageScreen` draws the result with header, cover and load bar. Two analytics times run
 * alongside: the load time from page start to load end, and the stay, which starts on load and
 * ends on blur or before a redirect. The page may rename itself by message, which changes the
 * title or the label that both events use.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual'
import { useMemo, useRef, useState } from 'react'
import { endTrack, startTrack, track } from '@/analytics/events'
import { LoadBar } from '@/bridge/LoadBar'
import { quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { updateMockTest, updateUnitList, updateWrongNote } from '@/core/learning/lists'
import { back, navigationRef, useParams } from '@/core/navigation'
import { selectIsInstall, selectSiteEnv, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { IS_HD, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { deviceInfoApp } from '@/platform/device'
import { PageScreen } from '../PageScreen'
import { PracticeCover } from '../PracticeCover'
import { useStay } from '../useStay'
import { openedBy, stayEnd, stayStart } from './rules'

const DARK = '#262344'

/** Refreshes the list screen below so that it shows the new result. */
function refreshListBeneath() {
  // Second from the top, so this only works while the web page is still the top route. With a
  // single route there is no name and nothing is refreshed.
  const beneath = navigationRef.current?.getRootState()?.routes.at(-2)?.name
  if (beneath === 'extendExercise') updateUnitList()
  if (beneath === 'mockTest') updateMockTest()
}

/** Measures the page's load time, rounded down to 100 ms. */
function useLoadTime() {
  const startedAt = useRef<number | undefined>(undefined)
  return {
    start: () => {
      startedAt.current = Date.now()
    },
    /** On iOS, in-page history navigation fires a load end without a start; that counts as 0 ms. */
    end: () => {
      const now = Date.now()
      const time = now - (startedAt.current ?? now)
      // Cleared so that a further end without a start gives 0 and not the time since an old start.
      startedAt.current = undefined
      return Math.floor(time / 100) * 100
    },
  }
}

export default function WebContentPage() {
  const params = useParams('webContent')
  const { user, version, phone } = useVisitor()
  const env = useAppSelector(selectSiteEnv)
  const hasWeChat = useAppSelector(selectIsInstall)
  const loadTime = useLoadTime()

  const [rand, setRand] = useState(0)
  const appVersion = deviceInfoApp._version()
  const { phone_num, user_id } = user
  // A new object on each render, so it has to be compared by value before it is stored; by
  // identity, a covered page would set state on every render without end.
  const facts = { phone: phone_num, hasWeChat, env }
  // The address is built from this copy, not from the current facts. It follows them while the
  // page is covered and stays as it is once the page shows.
  const [told, setTold] = useState(facts)
  // The URL embeds the current token. Memoised so that a token change alone doesn't reload the page.
  const opened = useMemo(
    () => openedBy(params, { ...told, userId: user_id, appVersion }, rand),
    [params, told, user_id, appVersion, rand],
  )
  const { isWhite = false } = opened
  const [named, setNamed] = useState<{ title?: string; label?: string }>({})
  // The page's own name wins over the one from the route.
  const title = named.title ?? opened.title ?? ''
  const label = named.label ?? opened.label ?? ''

  const endStay = () => {
    const event = stayEnd(params, label, user.term)
    if (event) endTrack(...event)
  }
  const redirect = useStay(endStay, [label, params, user.term])

  const page = usePage({
    host: 'webContent',
    address: opened.address,
    // A page under a title bar of the app's needn't report itself.
    reportsContent: !isWhite && !opened.title,
    globals: { ...version, __userId__: quoted(user.user_id) },
    personal: phone,
    on: {
      navigate: (_, __, shared) => {
        // Has to come before `shared`, while the stack still has this page on top.
        refreshListBeneath()
        shared()
      },
      back: (_, __, shared) => {
        refreshListBeneath()
        shared()
      },
      redirect,
      // Updates from the previous names, so a title and a label that arrive together don't
      // overwrite each other.
      setTitle: (message) => setNamed((names) => ({ ...names, title: quoted(message.title) })),
      changeSource: (message) => setNamed((names) => ({ ...names, label: quoted(message.label) })),
      track: (message, _, shared) => {
        shared()
        // `String` lets a message without a label pass as "undefined", which doesn't match, where
        // calling `includes` on it would throw.
        if (params.type === 'wrongNote' && String(message.label).includes('错题攻克')) updateWrongNote()
      },
    },
    onRenewal: setRand,
    onStart: loadTime.start,
    onLoad: () => startTrack(stayStart(params, label)),
    onEnd: (hasFailed) => {
      // Read for failed loads too, which clears their start time. A result of 0, meaning less than
      // 100 ms or no start, is not tracked.
      const steps = loadTime.end()
      if (!hasFailed && steps > 0 && !isWhite) track('进入_答题功能区加载时长', { 加载时长: steps, 来源: label })
    },
  })

  // They stand in the address, so that a later change would interrupt the child.
  if (page.isCovered && !isEqual(told, facts)) setTold(facts)

  const hasHeader = params.type === 'wrongNote' || Boolean(params.questionId)
  return (
    <PageScreen
      page={page}
      isDark={!isWhite}
      background={isWhite ? '#f5f5f5' : DARK}
      areaStyle={IS_HD && params.type !== 'feedBack' && s.tablet}
      pageStyle={s.page}
      header={
        hasHeader && (
          <HeaderBar
            text={title}
            isCenter
            textColor={colors.white}
            backgroundColor={DARK}
            isBackButton
            handleBack={back}
          />
        )
      }
      cover={!isWhite && <PracticeCover />}
    >
      <LoadBar fraction={page.progress} width={scaleSize(750)} />
    </PageScreen>
  )
}

const s = sheet({
  tablet: { paddingHorizontal: 140 },
  page: { backgroundColor: '#f5f5f5' },
})
