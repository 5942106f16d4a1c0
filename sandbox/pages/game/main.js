/**
 * Runs the game's screens and ties the race simulation to the app. `load` opens the lobby; `start`
 * makes a race, asks for the first sum and counts down to `run`, whose frame loop advances the
 * race until `finish` shows the result. Sums and markings arrive as app messages and are stored on
 * `race`, where the simulation picks them up. `stop` ends the loop and the timers, so every change
 * of screen away from a race goes through it first.
 */
const byId = (id) => document.getElementById(id)
const panels = ['lobby', 'hud', 'rest', 'result']
const show = (...ids) => {
  for (const id of panels) byId(id).hidden = !ids.includes(id)
}

/** Kept by the server for a child who has logged in. */
const record = { medals: [], coins: 0 }
let rival = rivals[0]
/**
 * Undefined in the lobby. It stays set after the finish, so the result panel still has a race to
 * draw behind it.
 */
let race
let isRunning = false
/** Set by the first "play" message. A standalone game screen only ever gets "pause", which is then ignored. */
let wasSeen = false
let source = ''

const isVisitor = () => !window.__userId__
/** `__semester__` counts half-years, with an "R" prefix for some textbooks. */
const grade = () => Math.min(Math.ceil(Number(String(window.__semester__).replace('R', '')) / 2) || 2, 6)

/** Renders a still frame of the road behind the menus. The lobby's road is empty: its card would cover the runners. */
function drawStill() {
  if (!isRunning) drawRace(race ?? newRace(rival), 0, Boolean(race))
}

function drawLobby() {
  byId('name').textContent = isVisitor() ? '登录' : `${window.__userName__ || '小选手'} ✎`
  byId('name').ariaLabel = isVisitor() ? '登录' : '修改昵称'
  byId('grade').textContent = `${'一二三四五六'[grade() - 1]}年级的题 · 换年级`
  byId('grade').hidden = isVisitor()
  byId('coins').textContent = record.coins
  byId('muteIcon').src = sound.isMuted ? 'emoji/1f507.webp' : 'emoji/1f50a.webp'
  byId('mute').ariaLabel = sound.isMuted ? '打开声音' : '关闭声音'
  byId('rivals').replaceChildren(
    ...rivals.map((one) => {
      const button = document.createElement('button')
      Object.assign(button, { role: 'radio', ariaChecked: one === rival, textContent: one.name })
      button.prepend(Object.assign(new Image(), { src: heads[one.id].src, alt: '' }))
      if (record.medals.includes(one.id)) {
        button.append(Object.assign(new Image(), { src: 'emoji/1f3c5.webp', alt: '赢过', className: 'medal' }))
      }
      button.onclick = () => {
        rival = one
        sound.play('tap')
        drawLobby()
      }
      return button
    }),
  )
  // The chosen rival decides the place, so the stored backdrop is dropped before redrawing.
  scene.backdrop = undefined
  drawStill()
}

function openLobby() {
  stop()
  race = undefined
  show('lobby')
  changeAppTab(1)
  drawLobby()
}

function cheer(text) {
  const line = byId('cheer')
  line.textContent = text
  line.className = ''
  // Reading the width forces a layout with the class removed; without it, setting the class again
  // would not restart the animation.
  void line.offsetWidth
  line.className = 'shown'
}

/**
 * Draws one of three states: an open sum with "?" and its choices, a wrongly answered sum with its
 * solution and no buttons, or nothing while no sum is there.
 */
function drawSum() {
  const { sum, solution } = race
  const line = byId('sum')
  line.className = solution === undefined ? '' : 'wrong'
  line.textContent = sum ? `${sum.text} = ${solution ?? '?'}` : ''
  byId('gates').replaceChildren(
    ...(sum && solution === undefined ? sum.choices : []).map((choice, index) => {
      const button = Object.assign(document.createElement('button'), { textContent: choice })
      button.onclick = () => choose(index)
      return button
    }),
  )
}

/** The app doesn't report failed requests, so retry every 4 seconds until a response arrives. */
function ask(type, data) {
  clearTimeout(race.asking)
  // Remembered because `stop` clears the retry timer: after a pause, `run` sends the same request
  // again.
  race.unanswered = [type, data]
  app.post({ type, data: { ptype: grade(), room_key: race.room, ...data } })
  race.asking = setTimeout(() => {
    cheer('网络有点慢…')
    ask(type, data)
  }, 4000)
}

function choose(index) {
  // Only the first choice at a gate counts; `reachGate` clears it when the next sum is set.
  if (!race?.sum || race.choice !== undefined) return
  race.choice = index
  sound.play('tap')
  ask('submit', { at: race.sum.at, answer: race.sum.choices[index] })
}

const happened = {
  passed() {
    sound.play('right')
    burst(race.lane, race.row >= IN_A_ROW ? 9 : 5)
    // `right` has already been raised when this runs, so the first right answer picks index 1.
    // From three in a row on, the streak is shown instead.
    cheer(race.row >= IN_A_ROW ? `连对${race.row}题！` : ['真棒！', '答对啦！', '好快！'][race.right % 3])
    drawSum()
  },
  bumped() {
    sound.play('wrong')
    app.command(10)
    drawSum()
  },
  walked: drawSum,
  ended: finish,
}

const LONGEST_STEP = 0.04
let lastFrame = 0
function frame(now) {
  if (!isRunning) return
  // A long stall counts as half a second at most, which the loop below splits into 0.04 s steps. A
  // step at 14 per second then moves the fox 0.56, so it can't leap far past a gate.
  const seconds = Math.min((now - lastFrame) / 1000, 0.5)
  lastFrame = now
  // Step through all elapsed time, so that game speed doesn't depend on the frame rate.
  for (let left = seconds; left > 0 && isRunning; left -= LONGEST_STEP) {
    step(race, Math.min(left, LONGEST_STEP), (event) => happened[event]())
  }
  // The "ended" event calls `finish`, which stops the race inside the loop above; no further frame
  // may be requested then.
  if (!isRunning) return
  drawRace(race, seconds)
  byId('foxHead').style.left = `${(race.z / FINISH) * 100}%`
  // The rival may run one step past the finish, so its marker is capped at 100%.
  byId('rivalHead').style.left = `${Math.min(race.rivalZ / FINISH, 1) * 100}%`
  requestAnimationFrame(frame)
}

function run() {
  isRunning = true
  show('hud')
  changeAppTab(0)
  sound.startBand()
  if (race.unanswered) ask(...race.unanswered)
  // Reset here so that the time spent paused isn't counted as race time.
  lastFrame = performance.now()
  requestAnimationFrame(frame)
}

/**
 * Also called when there is no race yet, on the first opening of the lobby, hence the optional
 * chaining.
 */
function stop() {
  isRunning = false
  clearTimeout(race?.asking)
  clearInterval(race?.counting)
  sound.stopBand()
}

function start() {
  stop()
  race = newRace(rival)
  byId('rivalHead').src = heads[rival.id].src
  show('hud')
  changeAppTab(0)
  changeAppRedDot(0)
  localStorage.setItem('race.day', new Date().toDateString())
  track('数学赛跑_开始', { 对手: rival.name, 来源: source })
  drawSum()
  drawRace(race, 0)
  // Asked before the countdown, so the sum can arrive during its 2.1 seconds: beeps at 0, 0.7 and
  // 1.4, then the start.
  ask('question')

  let left = 3
  const count = () => {
    if (left === 0) {
      clearInterval(race.counting)
      race.counting = undefined
      sound.play('go')
      cheer('跑！')
      return run()
    }
    sound.play('beep')
    cheer(left--)
  }
  count()
  race.counting = setInterval(count, 700)
}

/** Pauses the race when the child leaves the tab or presses pause. */
function rest() {
  if (byId('hud').hidden) return
  stop()
  show('hud', 'rest')
  changeAppTab(1)
}

/** Lets the remaining particles finish animating behind the result panel. */
function party() {
  // Ends by itself when the sparks are gone, when a new race runs, or when the lobby clears the
  // race.
  if (isRunning || !race) return
  drawRace(race, 1 / 60)
  if (scene.sparks.length > 0) requestAnimationFrame(party)
}

async function finish() {
  stop()
  const hasWon = !race.hasRivalWon
  sound.play(hasWon ? 'won' : 'lost')
  app.command(11)
  if (hasWon) burst(0, 40, GATE_COLOURS)
  requestAnimationFrame(party)
  byId('prize').src = hasWon ? 'emoji/1f3c6.webp' : 'emoji/1f98a.webp'
  byId('place').textContent = hasWon ? '你赢啦！' : `${rival.name}先到一步！`
  byId('score').innerHTML =
    `答对 <b>${race.right}</b> 题，用了 <b>${Math.round(race.time)}</b> 秒，捡到 <b>${race.coins}</b> 枚金币`
  byId('missed').replaceChildren(
    ...race.missed.map(({ text, answer }) =>
      Object.assign(document.createElement('li'), { textContent: `${text} = ${answer}` }),
    ),
  )
  byId('reward').textContent = isVisitor() ? '登录以后，可以把星星和奖牌留下来。' : ''
  show('result')
  if (isVisitor()) return
  try {
    const { right, coins } = race
    // `stars` and `isNewMedal` are only for the message; the remaining fields of the reply
    // overwrite those in `record`.
    const { stars, isNewMedal, ...kept } = await app.request('post', 'race/result/settle', {
      ...{ rival: rival.id, hasWon, right, coins },
    })
    Object.assign(record, kept)
    byId('reward').textContent = `得到 ${stars} 颗星星${isNewMedal ? `，还有${rival.name}的奖牌` : ''}！`
  } catch {
    byId('reward').textContent = '网络有点问题，这次的星星没有存上。'
  }
}

app.on.audio = (data) => {
  sound.isAllowed = data === 'play'
  if (sound.isAllowed && !wasSeen) getFromWhere()
  wasSeen ||= sound.isAllowed
  if (!sound.isAllowed && wasSeen) rest()
  else if (sound.isAllowed && !byId('lobby').hidden) drawLobby()
}
function answered() {
  clearTimeout(race.asking)
  race.unanswered = undefined
}
app.on.question = ({ data }) => {
  // Retries can bring several replies to one request, so a question is ignored while a sum is
  // already set.
  if (!race || race.sum) return
  answered()
  race.sum = data.sum
  drawSum()
}
app.on.submit = ({ data }) => {
  // Takes one marking, and only for the current gate. The race goes on from it: `reachGate` also
  // takes the next sum from the mark.
  if (race?.sum?.at !== data.at || race.mark) return
  answered()
  race.mark = data
}
/** The app opens a race by rival id; an unknown id keeps the current rival. */
app.on.openGame = (id) => {
  rival = rivals.find((one) => one.id === id) ?? rival
  start()
}
app.on.fromwhere = ({ last }) => {
  source = last
}

const pressed = {
  start,
  again: start,
  pause: rest,
  home: openLobby,
  quit: openLobby,
  // At z 0 the fox hasn't moved, for instance when the pause came during the countdown, so a new
  // race with a full countdown starts.
  resume: () => (race.z === 0 ? start() : run()),
  shop: () => app.command(12, { route: 'StarCenter', from: '数学赛跑' }),
  name: () => (isVisitor() ? navigate('login', {}) : openDialog('changeName')),
  grade: () => openDialog('changeGrade'),
  turn: () => changeOrientation(innerWidth < innerHeight ? 1 : 0),
  mute() {
    sound.isMuted = !sound.isMuted
    localStorage.setItem('race.muted', sound.isMuted)
    drawLobby()
  },
}
// The keys above are element ids, so each needs an element on the page.
for (const [id, act] of Object.entries(pressed)) byId(id).onclick = act

addEventListener('keydown', ({ key }) => {
  const index = ['1', '2', '3'].indexOf(key)
  if (isRunning && index >= 0) choose(index)
})
addEventListener('resize', () => {
  measure()
  drawStill()
})
document.addEventListener('visibilitychange', () => document.hidden && rest())

/** The app reassigns the name and grade globals while the page is open, so poll for changes. */
let shown = ''
setInterval(() => {
  const now = `${window.__userName__} ${window.__semester__}`
  // `shown` is left alone while the lobby is hidden, so a change made meanwhile is still noticed
  // on return.
  if (now === shown || byId('lobby').hidden) return
  shown = now
  drawLobby()
}, 1000)

async function load() {
  let done = 0
  await Promise.all(
    pictures.map(async (one) => {
      await one.decode()
      app.command(1, { process: Math.round((++done / pictures.length) * 95) })
    }),
  )
  // A failed request yields undefined, which `Object.assign` skips: the empty record stays and the
  // game still opens.
  if (!isVisitor()) Object.assign(record, await app.request('get', 'race/record').catch(() => {}))
  measure()
  openLobby()
  // `start` stores the day, so the red dot appears until a race has been started today.
  if (localStorage.getItem('race.day') !== new Date().toDateString()) changeAppRedDot(1)
  app.command(1, { process: 100 })
  app.command(2)
}
load().catch(() => app.command(4))
