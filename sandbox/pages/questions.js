/**
 * Takes a child through a sheet of questions, from loading to the result. start fetches the sheet
 * or restores a kept one into work, the state that the other functions share, and draw rebuilds
 * the page from it. Answers typed or chosen go into work.typed; the main button runs next, which
 * changes work, redraws and leaves marking and handing in to go. guarded wraps these steps so that
 * one runs at a time and a failed one can be retried. When a token expires, renew saves work and
 * waits for a reload.
 */
const $ = (selector) => document.querySelector(selector)
const pictures = {
  happy: 'emoji/1f31f.webp',
  calm: 'emoji/1f98a.webp',
  tea: 'emoji/1f375.webp',
  cup: 'emoji/1f3c6.webp',
}
const PRAISE = ['答对啦！', '真棒！', '就是这样！', '你太会算了！']
const COMFORT = ['差一点点，一起看看', '没关系，再看一看', '这题有点绕，看这里']

// The newer question bank puts its route in the URL hash and encodes the query as a whole.
const isBank = location.hash.startsWith('#/')
const [path, written = ''] = (isBank ? location.hash.slice(1) : location.pathname + location.search).split('?')
/**
 * A bank query a%3D1%26b%3D2 becomes a=1&b=2 before it is split. A field without an equals sign
 * gets an empty value.
 */
const fields = (isBank ? decodeURIComponent(written) : '')
  .split('&')
  .map((field) => /^([^=]*)=?(.*)$/s.exec(field).slice(1))
/**
 * token and rand are left out of query so that place stays the same when the page reloads with a
 * new token; takeKept compares it to recognise the saved work.
 */
const { token, rand, ...query } = Object.fromEntries(isBank ? fields : new URLSearchParams(written))
const place = { path: decodeURIComponent(path), query }
// A renewed token only changes the hash, which doesn't reload the page by itself.
if (isBank) addEventListener('hashchange', () => location.reload())

/** The questions and the child's answers. Saved in sessionStorage during a token renewal. */
let work
const KEPT = 'work'

async function ask(what, body) {
  const response = await fetch(`/ask/${what}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...(token && { 'Z-R-Token': token }) },
    body: JSON.stringify(body),
  })
  // A renewal never settles, so the caller simply stops here until the reload. Other failures
  // throw and reach the dialog in guarded.
  if (response.status === 401) return renew()
  const answer = await response.json()
  if (!response.ok) throw Error(answer.detail.msg)
  return answer
}

/** Requests a new token. The app reloads the page with it, and `start` restores the saved work. */
function renew() {
  sessionStorage.setItem(KEPT, JSON.stringify({ place: JSON.stringify(place), work }))
  let slow
  const request = () => {
    refreshToken()
    slow = setTimeout(() => {
      // While the page starts, the app's cover would hide the dialog.
      webViewLoaded()
      tell({
        picture: pictures.tea,
        title: '网络有点慢',
        text: work ? '你的答案都还在。' : '',
        yes: '再试一次',
        no: '返回',
        onNo: leave,
        onYes: () => {
          // The app allows two renewals; passing true resets its counter.
          refreshToken(true)
          request()
        },
      })
    }, 6000)
  }
  request()
  addEventListener('pagehide', () => clearTimeout(slow))
  // A promise that never settles keeps isBusy true, so no other guarded step can start and change
  // work after it was saved.
  return new Promise(() => {})
}

function takeKept() {
  // Reading removes the entry, so it is restored once at most, and only on the page with the same
  // place. The result is undefined if the token ran out before the sheet arrived.
  const kept = JSON.parse(sessionStorage.getItem(KEPT) || '{}')
  sessionStorage.removeItem(KEPT)
  return kept.place === JSON.stringify(place) ? kept.work : undefined
}

/** Text with its fractions written as fractions. */
function write(element, text) {
  // The capture group keeps the fractions in the split result: '1/2+3' gives '', '1/2' and '+3'.
  element.replaceChildren(
    ...String(text)
      .split(/(\d+\/\d+)/)
      .map((part) => {
        const [top, bottom] = part.split('/')
        if (!/^\d+\/\d+$/.test(part)) return part
        const fraction = document.createElement('span')
        fraction.className = 'fraction'
        fraction.append(
          ...[top, bottom].map((number) => Object.assign(document.createElement('b'), { textContent: number })),
        )
        fraction.setAttribute('aria-label', part)
        return fraction
      }),
  )
}

function tell({ picture, title, text, yes, no = '', onYes, onNo }) {
  // leave sets this to true after calling tell. Resetting it here means that a back key press
  // during a different dialog isn't taken for the second one.
  isLeaving = false
  const [first, second] = document.querySelectorAll('.dialog button')
  $('.dialog img').src = picture
  $('.dialog h2').textContent = title
  $('.dialog p').textContent = text
  first.textContent = yes
  second.textContent = no
  second.hidden = !no
  const end = (act) => () => {
    // The dialog closes before the action runs, since the action may open it again.
    $('.layer').hidden = true
    act?.()
  }
  first.onclick = end(onYes)
  second.onclick = end(onNo)
  $('.layer').hidden = false
}

let isLeaving = false

/** Handles the page's back button and the phone's back key. A second press on the key leaves. */
function leave() {
  const isBusy = work?.answers.length > 0 && work.mode !== 'view' && work.mode !== 'again'
  if (isLeaving || !isBusy) return back()
  tell({
    picture: pictures.tea,
    title: '要休息一下吗？',
    text: '现在离开，这次的答案不会留下来。',
    yes: '继续做题',
    no: '离开',
    onYes: () => {
      isLeaving = false
    },
    onNo: back,
  })
  isLeaving = true
}
window.navBack = leave
$('#leave').onclick = leave

const current = () => work.questions[work.index]

function draw() {
  const { questions, index, mode, typed = '', mark } = work
  const { picture, ask, unit, choices, answer, given } = current()
  const isView = mode === 'view'
  // In view mode the stored answer is judged here instead of by the server: a missing one counts
  // as right, and '0.50' matches '0.5' as a number.
  const solution = isView
    ? { answer, isRight: given === undefined || given === answer || Number(given) === Number(answer) }
    : mark

  document.title = work.title
  // The older bank's single-question pages use the app's title bar.
  const isSingle = isView || mode === 'again'
  $('header').hidden = isSingle && !isBank
  $('header h2').textContent = work.title
  $('header h2').hidden = !isSingle
  $('.way').hidden = $('#count').hidden = isSingle
  $('.way i').style.width = `${(index / questions.length) * 100}%`
  $('#count').textContent = `${index + 1}/${questions.length}`

  $('#waiting').hidden = true
  $('.question').hidden = false
  $('.picture').innerHTML = picture || ''
  $('.picture').hidden = !picture
  write($('.ask'), ask)
  $('.ask').classList.toggle('sum', !/[\u4e00-\u9fff]/.test(ask) && ask.replace(/\/\d+/g, '').length < 15)

  $('.typed').hidden = Boolean(choices)
  write($('.typed b'), isView ? (given ?? answer) : typed)
  $('.typed b').className = solution ? (solution.isRight ? 'right' : 'wrong') : ''
  $('.typed span').textContent = unit || ''
  $('.choices').className = `choices ${choices?.length === 3 ? 'three' : ''}`
  $('.choices').replaceChildren(
    ...(choices || []).map((choice) => {
      const button = document.createElement('button')
      write(button, choice)
      const isChosen = choice === (isView ? given : typed)
      if (isChosen) button.className = 'chosen'
      // The later assignment wins: after marking, a chosen answer is first 'wrong', then 'right'
      // if it matches the solution.
      if (solution && isChosen) button.className = 'wrong'
      if (solution && choice === solution.answer) button.className = 'right'
      button.setAttribute('aria-pressed', isChosen)
      button.disabled = Boolean(solution)
      button.onclick = () => type(choice)
      return button
    }),
  )
  $('.keys').hidden = Boolean(choices || solution)
  $('#point').style.visibility = work.hasDecimals ? '' : 'hidden'
  drawMark(solution)
  drawNext(solution)
}

function drawMark(solution) {
  $('.mark').hidden = !solution
  if (!solution) return
  const { isRight } = solution
  // The mark's fields replace those of the question, so the answer and explanation can come from
  // the server after marking.
  const { answer, why, unit = '' } = { ...current(), ...work.mark }
  const words = isRight ? PRAISE : COMFORT
  $('.mark').classList.toggle('right', isRight)
  $('.mark img').src = isRight ? pictures.happy : pictures.calm
  $('.mark strong').textContent = work.mode === 'view' ? `正确答案：${answer}${unit}` : words[work.index % words.length]
  write(
    $('.mark .grow span'),
    isRight && work.mode !== 'view' ? '' : work.mode === 'view' ? why : `答案是 ${answer}${unit}。${why}`,
  )
}

function drawNext(solution) {
  const { index, questions, mode, typed, isShared } = work
  const isLast = index === questions.length - 1
  const words = () => {
    if (isShared) return '考考朋友'
    if (mode === 'view') return isLast ? '' : '下一题'
    if (mode === 'again' && solution) return solution.isRight ? '攻克啦' : '再试一次'
    if (solution) return isLast ? '看看成绩' : '下一题'
    return mode === 'test' ? (isLast ? '交卷' : '下一题') : '确定'
  }
  $('#next').textContent = words()
  $('#next').hidden = !words()
  $('#next').disabled = mode !== 'view' && !typed
}

function type(text) {
  // go reads work.typed again after the server's reply, so the answer must not change while a step
  // runs.
  if (isBusy) return
  work.typed = text
  draw()
}

function press(key) {
  const { typed = '' } = work
  if (key === '⌫') return type(typed.slice(0, -1))
  if (typed.length < 8 && !(key === '.' && (typed === '' || typed.includes('.')))) type(typed + key)
}
$('.keys').append(
  ...'123456789.0⌫'.split('').map((key) => {
    const button = document.createElement('button')
    button.textContent = key
    if (key === '.') button.id = 'point'
    if (key === '⌫') button.setAttribute('aria-label', '删除')
    button.onclick = () => press(key)
    return button
  }),
)

/** Runs the pending step (marking or submitting). Also resumes it after a reload. */
async function go() {
  const { mode, questions, answers } = work
  if (work.isGiven && mode !== 'test' && !work.mark) {
    const mark = await ask('mark', { id: current().id, answer: work.typed })
    // Stored by index, so marking the same question again after a failure overwrites the answer
    // instead of adding another.
    answers[work.index] = { id: current().id, answer: work.typed }
    // It counts before it is praised: from then on the child may leave in any way.
    if (mode === 'again' && mark.isRight) await conquer()
    // Set only after conquer succeeds. If that fails, the mark is still missing and a retry goes
    // through both calls again.
    work.mark = mark
    draw()
  }
  // A test is handed in as soon as its last answer is stored; otherwise isRead waits until the
  // child has moved on from the last mark.
  if (answers.length === questions.length && (mode === 'test' || work.isRead)) await hand()
}

function submit() {
  const { attempt, answers, startedAt } = work
  const seconds = Math.round((Date.now() - startedAt) / 1000)
  return ask('result', { ...place, attempt, answers, seconds })
}

async function conquer() {
  await submit()
  track('错题攻克_攻克成功', { 题目: current().id })
}

async function hand() {
  const { route, params, right, all } = await submit()
  if (route) return redirect(route, params)
  tell({
    picture: pictures.cup,
    title: `${all} 道题，答对 ${right} 道`,
    text: right === all ? '全对！可以挑战更难的了。' : '从练习开始，一步一步来。',
    yes: '好的',
    onYes: back,
  })
}

function next() {
  const { mode, questions, answers, typed, mark } = work
  const isLast = work.index === questions.length - 1
  const turn = () => Object.assign(work, { index: work.index + 1, typed: '', mark: undefined, isGiven: false })

  if (work.isShared) return share()
  if (mode === 'again' && mark) {
    if (mark.isRight) return back()
    // After a wrong answer the same question starts over: index stays and the old answer is
    // dropped.
    Object.assign(work, { answers: [], typed: '', mark: undefined, isGiven: false })
  } else if (mode === 'test') {
    answers[work.index] = { id: current().id, answer: typed }
    if (!isLast) turn()
  } else if (mode === 'view') turn()
  else if (!mark) work.isGiven = true
  else if (isLast) work.isRead = true
  else turn()
  draw()
  return go()
}

/** A picture of the question, without its answer. */
function share() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 600, height: 400 })
  const pen = canvas.getContext('2d')
  pen.fillStyle = '#E6F6FF'
  pen.fillRect(0, 0, 600, 400)
  pen.fillStyle = '#26364A'
  pen.textAlign = 'center'
  pen.font = '600 32px sans-serif'
  const lines = current().ask.match(/.{1,16}/g)
  for (const [index, line] of lines.entries()) pen.fillText(line, 300, 200 + (index - (lines.length - 1) / 2) * 48)
  shareImg(canvas.toDataURL())
}

/** One step at a time; a step that fails can be taken again. */
let isBusy = false
function setBusy(value) {
  isBusy = value
  document.body.ariaBusy = value
}
async function guarded(step) {
  if (isBusy) return
  setBusy(true)
  try {
    await step()
  } catch (error) {
    const isAway = error instanceof TypeError
    tell({
      picture: pictures.tea,
      title: isAway ? '网络开小差了' : error.message,
      text: work ? '你的答案都还在。' : '',
      yes: '再试一次',
      no: '返回',
      // The retry runs go, not next, because next has already changed work and could advance it
      // twice. Without work the sheet never loaded, so start runs.
      onYes: () => guarded(work ? go : start),
      onNo: leave,
    })
  } finally {
    setBusy(false)
  }
}
$('#next').onclick = () => guarded(next)

/** The time away doesn't count as working time. */
let leftAt
document.addEventListener('visibilitychange', () => {
  if (document.hidden) leftAt = Date.now()
  else if (work && leftAt) work.startedAt += Date.now() - leftAt
})

async function start() {
  work = takeKept()
  if (!work) {
    const sheet = await ask('questions', place)
    work = { ...sheet, index: sheet.start, answers: [], startedAt: Date.now() }
  }
  draw()
  // Restored work may hold an answer that was given but not marked, or a finished sheet not yet
  // handed in.
  await go()
}

// guarded turns a failed load into a dialog, so webViewLoaded follows it too. During a renewal it
// stays pending, and the timer in renew calls webViewLoaded instead.
guarded(start).then(webViewLoaded)
