import { DAY, HOUR } from '@/core/utils/time'
import { secretValues } from './secrets'

/** China's time zone. The server's day begins at midnight there. */
const ZONE = 8 * HOUR

/** The server's time in ms. What must not depend on the device's clock, which anybody can set, goes by it. */
export const serverTime = (deviceTime = Date.now()) => deviceTime + secretValues.timestampOffset

/** A time of the server's as it is written in China: "2027-01-31T18:30:00". */
export const dateTimeOf = (time: number) => new Date(time + ZONE).toISOString().slice(0, 19)

/** The date in China at a time of the server's, as "2027-01-31". */
export const dateOf = (time: number) => dateTimeOf(time).slice(0, 10)

/** The server's date, as "2027-01-31". */
export const serverDay = (deviceTime = Date.now()) => dateOf(serverTime(deviceTime))

/** How many ms after this time the server's next day begins. */
export const restOfDay = (deviceTime = Date.now()) => DAY - ((serverTime(deviceTime) + ZONE) % DAY)
