/*
 * Runs a race of sums and books its rewards. The sum endpoints keep no state: each request
 * rebuilds the sums from the room key and type, and the client says which place it has reached.
 * Settling is the only step that changes the account, and it limits the reported figures first.
 */
import { accountOf, accountState, dateOf } from '../accountState'
import { sumsOf } from '../content/race'
import type { Family } from '../family'

const DAILY_STARS = 15

/** Medals are the rivals that the child has beaten. */
type Races = { medals: string[]; coins: number; date: string; stars: number }

const racesOf = accountState((): Races => ({ medals: [], coins: 0, date: '', stars: 0 }))

/** A race's sums; `shown` omits the answer. */
function raceOf({ room_key = '', ptype }: Record<string, string | undefined>) {
  // The same key and type must yield the same sums on every request, or an answer would be marked
  // against a different sum.
  const sums = sumsOf(room_key, Number(ptype) || 1)
  // Past the last sum this is undefined, so the reply carries no next sum.
  const shown = (at: number) => sums[at] && { at, text: sums[at].text, choices: sums[at].choices }
  return { sums, shown }
}

export const raceFamily: Family = {
  /** The first sum, and after each answer its mark and the next one. */
  'GET /gameNew/Skarnet': ({ query }) => ({ sum: raceOf(query).shown(0) }),
  'GET /gameNextNew': ({ query }) => {
    const { sums, shown } = raceOf(query)
    const at = Number(query.at)
    const answer = sums[at]?.answer
    return { at, answer, isRight: Number(query.answer) === answer, sum: shown(at + 1) }
  },

  'GET race/record': (call) => {
    const { medals, coins } = racesOf(accountOf(call))
    return { medals, coins }
  },
  'POST race/result/settle': (call) => {
    const account = accountOf(call)
    const races = racesOf(account)
    const today = dateOf(call.now)
    // A new day resets only the star allowance; medals and coins carry on.
    if (races.date !== today) Object.assign(races, { date: today, stars: 0 })

    const { rival, hasWon } = call.body
    // Text that isn't a number counts as 0, and the rest is held between 0 and 10.
    const right = Math.min(Math.max(Number(call.body.right) || 0, 0), 10)
    // At most five coins per right answer: 7 right allow 35.
    const coins = Math.min(Math.max(Number(call.body.coins) || 0, 0), right * 5)
    // Nine right and a win give 2 + 1 = 3 stars, but a child who already has 14 from today's races
    // gets only 1.
    const stars = Math.min(Math.floor(right / 4) + (hasWon ? 1 : 0), DAILY_STARS - races.stars)
    const isNewMedal = hasWon === true && typeof rival === 'string' && !races.medals.includes(rival)
    if (isNewMedal) races.medals.push(rival)
    races.coins += coins
    races.stars += stars
    account.stars += stars
    return { stars, isNewMedal, medals: races.medals, coins: races.coins }
  },
}
