/** Ten gates, each with a sum. Only the gate with its answer is open. Lengths in steps, times in seconds. */
const GATES = 10
const GAP = 18
const FINISH = (GATES + 1) * GAP
const SPEED = 10
/** After three right answers in a row the fox flies. */
const FAST = 14
const IN_A_ROW = 3
/** Distance before a gate at which the fox waits for an answer. */
const WAIT = 1.7
const REST = 1.8

const newRace = (rival) => ({
  rival,
  room: `${Date.now()}`,
  time: 0,
  /** Distance covered by the fox and by the rival. */
  z: 0,
  rivalZ: 0,
  lane: 0,
  stride: 0,
  hop: 0,
  rivalHop: 0,
  /** The next gate's sum, the child's choice, and the marking of that choice. */
  sum: undefined,
  choice: undefined,
  mark: undefined,
  /** Shown after a wrong answer. */
  solution: undefined,
  rest: 0,
  row: 0,
  right: 0,
  coins: 0,
  missed: [],
  hasRivalWon: false,
})

const gateOf = ({ sum }) => (sum.at + 1) * GAP

/** The rival waits for a fox that is far behind, and hurries after one that is far ahead. */
function rivalSpeed({ rival, z, rivalZ }) {
  const lead = (rivalZ - z) / GAP
  return (GAP / rival.pace) * (lead > 1 ? 0.55 : lead < -1.5 ? 1.25 : 1)
}

function foxSpeed({ sum, mark, row, rest, z }) {
  if (rest > 0) return 0
  // No sum: the first has not arrived yet, or the last is done.
  if (!sum) return z === 0 ? 0 : SPEED
  const speed = row >= IN_A_ROW ? FAST : SPEED
  return mark ? speed : Math.min(speed, Math.max(0, gateOf({ sum }) - WAIT - z) * 4)
}

/** Advances the race. Calls `tell` with the events "passed", "bumped" and "ended". */
function step(race, seconds, tell) {
  race.time += seconds
  race.rivalZ = Math.min(race.rivalZ + rivalSpeed(race) * seconds, FINISH + 1)
  if (race.rivalZ >= FINISH) race.rivalHop = Math.abs(Math.sin(race.time * 6)) * 0.3
  race.hasRivalWon ||= race.rivalZ >= FINISH && race.z < FINISH

  const speed = foxSpeed(race)
  race.z += speed * seconds
  race.stride += (6 + speed) * seconds
  race.hop = Math.max(0, race.hop - seconds * 1.5)
  const aim = race.choice === undefined ? race.lane : race.choice - 1
  race.lane += Math.sign(aim - race.lane) * Math.min(Math.abs(aim - race.lane), 7 * seconds)

  if (race.rest > 0) {
    race.rest -= seconds
    // After the penalty pause, move on through the correct gate.
    if (race.rest <= 0) race.choice = race.sum.choices.indexOf(race.solution)
  }
  if (race.sum && race.mark && race.z >= gateOf(race) - 0.5) reachGate(race, tell)
  if (race.z >= FINISH) tell('ended')
}

function reachGate(race, tell) {
  const { sum, mark } = race
  if (!mark.isRight && race.solution === undefined) {
    Object.assign(race, { z: gateOf(race) - WAIT, solution: mark.answer, rest: REST, row: 0 })
    race.missed.push({ text: sum.text, answer: mark.answer })
    return tell('bumped')
  }
  if (mark.isRight) {
    race.right++
    race.row++
    race.coins += race.row >= IN_A_ROW ? 5 : 3
    race.hop = 0.35
  }
  Object.assign(race, { sum: mark.sum, choice: undefined, mark: undefined, solution: undefined })
  tell(mark.isRight ? 'passed' : 'walked')
}
