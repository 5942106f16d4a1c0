import { angle, bars, clockFace, crowd, figure, figures, pie, purse, rectangle, sidesOf } from './drawings'
import { exact, fraction, type Kind } from './question'

const things = [
  ['1f34e', '苹果', '个'],
  ['1f41f', '小鱼', '条'],
  ['1f31f', '星星', '颗'],
  ['1f388', '气球', '只'],
  ['1f98b', '蝴蝶', '只'],
] as const

export const count: Kind = ({ number, oneOf }, { named = 10 }) => {
  const [emoji, thing, measure] = oneOf(things)
  const answer = number(3, Math.min(named, 10))
  return {
    ask: `数一数，有几${measure}${thing}？`,
    answer,
    unit: measure,
    picture: crowd(emoji, answer),
    why: `一${measure}一${measure}地点着数：最后数到 ${answer}。`,
  }
}

const time = (hour: number, minute: number) => `${hour}:${String(minute).padStart(2, '0')}`

export const clock: Kind = ({ number, oneOf }, { term }) => {
  const hour = number(1, 12)
  if (term <= 4 || number(0, 1) === 0) {
    const minute = term <= 2 ? oneOf([0, 30]) : number(1, 11) * 5
    const next = (hour % 12) + 1
    return {
      ask: '钟面上是几时几分？',
      answer: time(hour, minute),
      others: [
        time(next, minute),
        time(minute === 0 ? 12 : Math.ceil(minute / 5), (hour * 5) % 60),
        time(hour, (minute + 30) % 60),
      ],
      picture: clockFace(hour, minute),
      why: `短短的时针走过 ${hour}，长长的分针${minute === 0 ? '指着 12，正好整时' : `指着 ${minute / 5}，是 ${minute} 分`}。`,
    }
  }
  const [start, lasts] = [number(1, 5) * 5, number(5, 17) * 5]
  const end = start + lasts
  return {
    ask: `动画片 ${time(hour, start)} 开始，${time(hour + Math.floor(end / 60), end % 60)} 结束，一共放了多少分钟？`,
    answer: lasts,
    unit: '分钟',
    why:
      end < 60
        ? `${end} - ${start} = ${lasts}（分钟）。`
        : `先到整时：${60 - start} 分钟，再加后面的 ${end - 60} 分钟。`,
  }
}

const price = (fen: number) =>
  `${fen >= 100 ? `${Math.floor(fen / 100)}元` : ''}${fen % 100 ? `${(fen % 100) / 10}角` : ''}`

export const money: Kind = ({ number, oneOf, shuffled }, { term }) => {
  if (term <= 2) {
    const coins = shuffled([100, ...Array.from({ length: number(1, 4) }, () => oneOf([10, 50, 100, 500]))])
    const sum = coins.reduce((all, one) => all + one, 0)
    return {
      ask: '数一数，一共是多少钱？',
      answer: price(sum),
      others: [price(sum + 10), price(sum + 100), price(Math.abs(sum - 50) || 20)],
      picture: purse(coins),
      why: `先数元，再数角，满 10 角就是 1 元：一共 ${price(sum)}。`,
    }
  }
  const cost = number(11, 89) * 10
  const paid = cost < 500 ? 500 : 1000
  return {
    ask: `一本本子 ${price(cost)}，付 ${price(paid)}，应找回多少钱？`,
    answer: price(paid - cost),
    others: [price(paid - cost + 100), price(paid - cost + 10), price(cost)],
    why: `${price(paid)} - ${price(cost)} = ${price(paid - cost)}，不够减时把 1 元换成 10 角。`,
  }
}

type Measure = [large: string, small: string, times: number, fromTerm: number]

const lengths: Measure[] = [
  ['米', '厘米', 100, 1],
  ['厘米', '毫米', 10, 5],
  ['米', '分米', 10, 5],
  ['千米', '米', 1000, 5],
]
const weights: Measure[] = [
  ['千克', '克', 1000, 1],
  ['吨', '千克', 1000, 5],
]

const converted =
  (measures: Measure[]): Kind =>
  ({ number, oneOf }, { term }) => {
    const [large, small, times] = oneOf(measures.filter(([, , , from]) => from <= term))
    const value = number(2, 19)
    const why = `1 ${large} = ${times} ${small}。`
    return number(0, 1) === 0
      ? { ask: `${value} ${large} = ? ${small}`, answer: value * times, unit: small, why }
      : { ask: `${value * times} ${small} = ? ${large}`, answer: value, unit: large, why }
  }
export const length = converted(lengths)
export const weight = converted(weights)

export const shape: Kind = ({ number, oneOf, shuffled }, { term }) => {
  const known = ['圆', ...figures.slice(0, term <= 3 ? 3 : figures.length)]
  const name = oneOf(known)
  const sides = sidesOf(name)
  if (term > 2 && name !== '圆' && number(0, 1) === 0) {
    return {
      ask: '这个图形有几条边？',
      answer: sides,
      unit: '条',
      picture: figure(name),
      why: `${name}有 ${sides} 条边。`,
    }
  }
  return {
    ask: '这是什么图形？',
    answer: name,
    others: shuffled(known.filter((other) => other !== name)).slice(0, 3),
    picture: figure(name),
    why: name === '圆' ? '圆没有角，边是弯弯的。' : `它有 ${sides} 条直直的边，是${name}。`,
  }
}

export const corner: Kind = ({ number, oneOf }) => {
  const [name, degrees] = oneOf([
    ['锐角', number(25, 70)],
    ['直角', 90],
    ['钝角', number(110, 155)],
  ] as const)
  return {
    ask: '这是什么角？',
    answer: name,
    choices: ['锐角', '直角', '钝角'],
    picture: angle(degrees),
    why: '用三角尺的直角比一比：一样大是直角，小一些是锐角，大一些是钝角。',
  }
}

export const around: Kind = ({ number }) => {
  const [width, height] = [number(6, 20), number(2, 6)]
  return {
    ask: '这个长方形的周长是多少厘米？',
    answer: 2 * (width + height),
    unit: '厘米',
    picture: rectangle(`${width} 厘米`, `${height} 厘米`),
    why: `周长 =（长 + 宽）× 2 =（${width} + ${height}）× 2 = ${2 * (width + height)}。`,
  }
}

export const area: Kind = ({ number }, { term }) => {
  const [width, height] = [number(3, 10) * 2, number(2, 9)]
  if (term >= 11) {
    const radius = number(2, 10)
    const answer = exact(3.14 * radius * radius)
    const why = `面积 = π × 半径 × 半径 = 3.14 × ${radius} × ${radius} = ${answer}。`
    return { ask: `圆的半径是 ${radius} 厘米，面积是多少平方厘米？（π 取 3.14）`, answer, unit: '平方厘米', why }
  }
  if (term >= 9) {
    const answer = (width * height) / 2
    const why = `三角形面积 = 底 × 高 ÷ 2 = ${width} × ${height} ÷ 2 = ${answer}。`
    return { ask: `三角形的底是 ${width} 厘米，高是 ${height} 厘米，面积是多少？`, answer, unit: '平方厘米', why }
  }
  return {
    ask: '这个长方形的面积是多少平方厘米？',
    answer: width * height,
    unit: '平方厘米',
    picture: rectangle(`${width} 厘米`, `${height} 厘米`),
    why: `面积 = 长 × 宽 = ${width} × ${height} = ${width * height}。`,
  }
}

export const part: Kind = ({ number }) => {
  const parts = number(3, 8)
  const coloured = number(1, parts - 1)
  return {
    ask: '涂色部分是这个圆的几分之几？',
    answer: `${coloured}/${parts}`,
    others: [`${parts - coloured}/${parts}`, `${coloured}/${parts + 1}`, `1/${parts + 2}`],
    picture: pie(parts, coloured),
    why: `平均分成 ${parts} 份，涂了 ${coloured} 份${fraction(coloured, parts) === `${coloured}/${parts}` ? '' : `，也就是 ${fraction(coloured, parts)}`}。`,
  }
}

export const chart: Kind = ({ number, oneOf }) => {
  const values: [string, number][] = ['苹果', '香蕉', '葡萄', '草莓'].map((name) => [name, number(2, 12)])
  const all = values.reduce((sum, [, count]) => sum + count, 0)
  const [name, count] = oneOf(values)
  const picture = bars(values)
  return number(0, 1) === 0
    ? {
        ask: `喜欢${name}的有几人？`,
        answer: count,
        unit: '人',
        picture,
        why: `从${name}的条形顶端往左看，对着 ${count}。`,
      }
    : {
        ask: '四种水果一共有几人喜欢？',
        answer: all,
        unit: '人',
        picture,
        why: `${values.map(([, one]) => one).join(' + ')} = ${all}。`,
      }
}
