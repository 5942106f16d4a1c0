import { secretValues } from './secrets'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** The time on a clock in China, as if it were UTC. The server's day begins at midnight there. */
const inChina = (deviceTime: number) => deviceTime + secretValues.timestampOffset + 8 * HOUR

/** The server's date, as "2027-01-31". */
export const serverDay = (deviceTime = Date.now()) => new Date(inChina(deviceTime)).toISOString().slice(0, 10)

/** How many ms after this time the server's next day begins. */
export const restOfDay = (deviceTime = Date.now()) => DAY - (inChina(deviceTime) % DAY)
