import { newSignal } from '@/core/utils/newSignal'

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

const simulatedStatus = (progress: number) => {
  if (progress < 30) return '正在加载地图'
  return progress < 60 ? '正在加载音乐' : '正在加载资源'
}

/** The game's loading state. Progress is simulated until the game reports its own. */
export function createLoading() {
  let loading = START
  /** The game's first progress report of this load. */
  let firstReport: number | undefined
  let timers: ReturnType<typeof setTimeout>[] = []
  const changes = newSignal()

  function change(next: Partial<Loading>) {
    loading = { ...loading, ...next }
    changes.tell()
  }
  function end() {
    for (const timer of timers) clearTimeout(timer)
    timers = []
  }
  function fail() {
    end()
    change({ failure: loading.failure ?? 'load' })
  }
  /** Calls `act` after that long, unless the game is there by then. */
  function after(ms: number, act: () => void) {
    const timer = setTimeout(() => {
      if (loading.progress < 100 && !loading.isReady) act()
    }, ms)
    timers.push(timer)
  }
  function giveUp() {
    change({ status: '好像遇到点问题，请稍后再试～' })
    fail()
  }
  function climb(progress: number) {
    after(200, () => {
      if (firstReport !== undefined) return
      change({ progress, status: simulatedStatus(progress) })
      if (progress < 99) climb(progress + 3)
    })
  }

  return {
    read: () => loading,
    subscribe: changes.listen,
    /** Starts a load from nothing. For a visitor, progress is neither simulated nor timed. */
    start(isLogin: boolean) {
      end()
      firstReport = undefined
      change(START)
      if (!isLogin) return
      climb(3)
      after(4000, () => {
        if (firstReport === undefined || loading.progress < 50) change({ status: '网速有点慢，请耐心等待～' })
        else if (firstReport > 90) change({ status: '快加载完成了，请耐心等待～' })
      })
      after(6000, () => change({ status: COMING }))
      after(60_000, () => firstReport === undefined && giveUp())
    },
    /** Handles a progress report from the game. */
    report(process: unknown) {
      const said = Number(process)
      const progress = Number.isNaN(said) ? 100 : Math.min(said, 100)
      // On a slow line, most of the first minute may pass before the game can report.
      if (firstReport === undefined) after(60_000, giveUp)
      firstReport ??= progress
      change({ progress, status: COMING })
    },
    ready: () => change({ isReady: true }),
    fail,
    isTooOld() {
      end()
      change({ failure: 'version' })
    },
    end,
  }
}
