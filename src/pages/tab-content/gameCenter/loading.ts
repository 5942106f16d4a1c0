export type Loading = {
  /** In percent. */
  progress: number
  status: string
  /** The game has replaced the loading screen. */
  isReady: boolean
  /** 'version': the phone is too old for the game. 'load': the game failed to load. */
  failure?: 'version' | 'load'
}

const START: Loading = { progress: 0, status: '初始化中～', isReady: false, failure: undefined }
const COMING = '比赛加载中...'
const SLOW = '网速有点慢，请耐心等待～'
const MINUTE = 60_000

const simulatedStatus = (progress: number) => {
  if (progress < 30) return '正在加载地图'
  return progress < 60 ? '正在加载音乐' : '正在加载资源'
}

/**
 * `climb`, `slow`, `coming` and `simulated` run before the game's first progress report; `hint` and `reported` after.
 */
type TimerName = 'climb' | 'slow' | 'coming' | 'simulated' | 'hint' | 'reported'

/** The game's loading state. Progress is simulated until the game reports its own. */
export function createLoading() {
  let loading = START
  let hasReported = false
  const listeners = new Set<() => void>()
  const timers: Partial<Record<TimerName, ReturnType<typeof setTimeout>>> = {}

  function change(next: Partial<Loading>) {
    loading = { ...loading, ...next }
    for (const listener of listeners) listener()
  }
  function stop(...names: TimerName[]) {
    for (const name of names) clearTimeout(timers[name])
  }
  function after(name: TimerName, ms: number, act: () => void) {
    stop(name)
    timers[name] = setTimeout(act, ms)
  }
  const end = () => stop('climb', 'slow', 'coming', 'simulated', 'hint', 'reported')

  const fail = () => change({ failure: loading.failure ?? 'load' })
  const sayIfWaiting = (status: string) => () => {
    if (loading.progress < 100) change({ status })
  }
  /** Times out the load, unless the game is ready, whatever progress it reported. */
  function giveUp() {
    if (loading.progress >= 100 || loading.isReady) return
    change({ status: '好像遇到点问题，请稍后再试～' })
    fail()
  }
  function climb(progress: number) {
    after('climb', 200, () => {
      if (loading.progress >= 99) return
      change({ progress, status: simulatedStatus(progress) })
      climb(progress + 3)
    })
  }

  /** Restarts the simulated progress and the one-minute timeout. Visitors get neither. */
  function simulate(isLogin: boolean) {
    if (!isLogin) return end()
    if (hasReported) return
    climb(3)
    after('slow', 4000, sayIfWaiting(SLOW))
    after('coming', 6000, sayIfWaiting(COMING))
    after('simulated', MINUTE, giveUp)
  }

  return {
    read: () => loading,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    simulate,
    /** Resets the state for a reload. */
    restart(isLogin: boolean) {
      change(START)
      simulate(isLogin)
    },
    /** Handles a progress report from the game. */
    report(process: unknown) {
      const said = Number(process)
      const progress = Number.isNaN(said) ? 100 : Math.min(said, 100)
      stop('climb', 'simulated')
      change({ progress, status: COMING })
      if (hasReported) return
      hasReported = true
      after('hint', 4000, () => {
        if (loading.progress < 50) change({ status: SLOW })
        else if (progress > 90) change({ status: '快加载完成了，请耐心等待～' })
      })
      after('reported', MINUTE, giveUp)
    },
    ready: () => change({ isReady: true }),
    fail,
    /** Handles a load failure reported by the game. */
    failedInGame() {
      stop('climb', 'slow', 'coming', 'simulated', 'reported')
      fail()
    },
    isTooOld() {
      stop('reported')
      change({ failure: 'version' })
    },
    /** Clears the failure, for when a login changes the game's URL. */
    forgive: () => change({ failure: undefined }),
    end,
  }
}
