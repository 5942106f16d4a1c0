import { get, post } from './endpoint'
import { axiosDelete } from './http'

/** One day of the running seven-day cycle. */
export type ClockInRecord = {
  clocking_id: number
  create_time: number
  /** 0 or 1 clocked, 2 missed, 3 not yet, 4 clocked and the seven-day reward taken. */
  record_type: number
  /** The length of the streak that ends on this day. */
  consecutive_days: number
  stars?: number
}

export type ClockInCycle = {
  /** From the cycle's first day to today. */
  clocking_list: ClockInRecord[]
  /** Stars earned by one clock-in. */
  obtained_stars: number
  /** Stars that it costs to make up a missed day. */
  repair_stars: number
}

/** `isDb`: the user holds the double-reward right, which has paths of its own. */
type Member = { isDb: boolean }
type Notice = { notify_text: string }

const pathOf = <Name extends string>(name: Name, isDb: boolean) =>
  isDb ? (`clocking/vip/${name}` as const) : (`clocking/${name}` as const)

/** In the cache, the double-reward path goes by the name of the other. */
export const clockInApi = {
  getClockingConsecutive: Object.assign(({ isDb }: Member) => get(pathOf('consecutive', isDb))<ClockInCycle>(), {
    path: pathOf('consecutive', false),
  }),
  clockingIn: ({ isDb }: Member) => post(pathOf('in', isDb))<Notice>(),
  /** The server chooses the day that is made up. */
  remediation: ({ isDb }: Member) => post(pathOf('remediation', isDb))<{ stars: number }>(),
  getClockInReward: Object.assign(({ isDb }: Member) => get(pathOf('reward', isDb))<Notice>(), {
    path: pathOf('reward', false),
  }),
  postClockInReward: ({ isDb }: Member) => post(pathOf('reward', isDb))<Notice>(),
  openPushService: post('push/switch')<void>,
  closePushService: () => axiosDelete<void>('push/switch'),
  getPushServiceStatus: get('push/switch')<{ switch: boolean }>,
  noticeClock: post('push/notify/clock')<void>,
  noticeClockIos: post('push/notify/clock/ios')<void>,
}
