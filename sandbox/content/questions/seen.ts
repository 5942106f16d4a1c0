// Questions about a picture, and about time and money.
import { angle, bars, clockFace, crowd, figure, figures, pie, purse, sidesOf } from './drawings'
import { fraction, type Kind, limitIn } from './question'

/**
 * The picture's code, the name and the measure word belong together: the measure word stands in
 * the question and is also the answer's unit.
 */
const things = [
  ['1f34e', '苹果', '个'],
  ['1f41f', '小鱼', '条'],
  ['1f31f', '星星', '颗'],
  ['1f388', '气球', '只'],
  ['1f98b', '蝴蝶', '只'],
] as const

export const count: Kind = ({ within, oneOf }, [range]) => {
  const [emoji, thing, measure] = oneOf(things)
  const answer = within(range)
  return {
    ask: `数一数，有几${measure}${thing}？`,
    answer,
    unit: measure,
    picture: crowd(emoji, answer),
    why: `一${measure}一${measure}地点着数：最后数到 ${answer}。`,
  }
}

/**
 * Only the minutes are padded: 7 and 5 give "7:05". Answers and options share this form, since
 * they are compared as text.
 */
const time = (hour: number, minute: number) => `${hour}:${String(minute).padStart(2, '0')}`

/** Given the range of the minutes. */
export const clock: Kind = ({ number, within }, [minutes]) => {
  const [hour, minute] = [number(1, 12), within(minutes)]
  // The time read by a child who mixes up the hands. At 3:20 the long hand is at 4 and the short
  // one at 3, which gives 4:15. At 1:05 or 12:00 this is the right time itself, and questionOf
  // then drops the duplicate option.
  const handsSwapped = time(minute === 0 ? 12 : Math.ceil(minute / 5), (hour * 5) % 60)
  return {
    ask: '钟面上是什么时间？',
    answer: time(hour, minute),
    others: [time((hour % 12) + 1, minute), handsSwapped, time(hour, (minute + 30) % 60)],
    picture: clockFace(hour, minute),
    why: `短短的时针${minute === 0 ? '指着' : '走过'} ${hour}，长长的分针${minute === 0 ? '指着 12，正好整时' : `指着 ${minute / 5}，是 ${minute} 分`}。`,
  }
}

export const elapsed: Kind = ({ number }) => {
  // The start is at most 25 past and the film lasts at most 85 minutes, so the end is at most 110
  // minutes after the hour and passes no more than one full hour. From 3:20, 55 minutes lead to
  // 75, that is 4:15, explained as 40 + 15.
  const [hour, start, lasts] = [number(1, 10), number(1, 5) * 5, number(5, 17) * 5]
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

/**
 * Takes whole multiples of 10 fen: 350 gives 3元5角, 300 gives 3元 and 80 gives 8角. An amount of 0
 * gives an empty text, so callers have to avoid it.
 */
const price = (fen: number) =>
  `${fen >= 100 ? `${Math.floor(fen / 100)}元` : ''}${fen % 100 ? `${(fen % 100) / 10}角` : ''}`

const total = (values: number[]) => values.reduce((all, one) => all + one, 0)

/** Given the notes and coins, in fen. "≤100" limits their sum. */
export const coins: Kind = ({ number, oneOf }, given) => {
  const values = given.filter((word) => !word.startsWith('≤'))
  const drawn = Array.from({ length: number(2, 5) }, () => Number(oneOf(values)))
  // Keeps pieces for as long as the running sum stays within the limit. With a limit of 100, the
  // draws 50, 20, 50, 10 run to 50, 70, 120, 130, so 50 and 20 are kept. No single value given may
  // exceed the limit, or the purse could end up empty.
  const held = drawn.filter((_, index) => total(drawn.slice(0, index + 1)) <= limitIn(given))
  const sum = total(held)
  // The last option would be 0 for a sum of 50, which price writes as nothing, so 20 takes its
  // place.
  return {
    ask: '数一数，一共是多少钱？',
    answer: price(sum),
    others: [price(sum + 10), price(sum + 100), price(Math.abs(sum - 50) || 20)],
    picture: purse(held),
    why: `先数元，再数角，满 10 角就是 1 元：一共 ${price(sum)}。`,
  }
}

export const change: Kind = ({ number }) => {
  // Costs run from 110 to 890 fen in steps of 10. A cost of exactly 500 is paid with 1000, so
  // there is always change to give.
  const cost = number(11, 89) * 10
  const paid = cost < 500 ? 500 : 1000
  return {
    ask: `一本本子 ${price(cost)}，付 ${price(paid)}，应找回多少钱？`,
    answer: price(paid - cost),
    others: [price(paid - cost + 100), price(paid - cost + 10), price(cost)],
    why: `${price(paid)} - ${price(cost)} = ${price(paid - cost)}，不够减时把 1 元换成 10 角。`,
  }
}

/** "convert 米 厘米 100" */
export const convert: Kind = ({ number }, [large, small, factor]) => {
  // The smaller amount is built by multiplying, so the question asked the other way round also has
  // a whole answer.
  const [value, times] = [number(2, 9), Number(factor)]
  const why = `1 ${large} = ${times} ${small}。`
  return number(0, 1) === 0
    ? { ask: `${value} ${large} = ? ${small}`, answer: value * times, unit: small, why }
    : { ask: `${value * times} ${small} = ? ${large}`, answer: value, unit: large, why }
}

/** Given the figures that may show. */
export const shape: Kind = ({ number, oneOf, shuffled }, names) => {
  const name = oneOf(names)
  const [sides, picture] = [sidesOf(name), figure(name)]
  // Figures with sides are asked about by number two times in three. One number answers for both
  // sides and corners, since a polygon has as many of one as of the other.
  if (sides > 0 && number(0, 2) > 0) {
    const [thing, unit] = oneOf([
      ['边', '条'],
      ['角', '个'],
    ] as const)
    return {
      ask: `这个图形有几${unit}${thing}？`,
      answer: sides,
      unit,
      picture,
      why: `${name}有 ${sides} ${unit}${thing}。`,
    }
  }
  // A square is a rectangle too, and both are parallelograms: the wider names would also be right.
  const isWider = (other: string) => ['正方形', '长方形'].includes(name) && ['长方形', '平行四边形'].includes(other)
  return {
    ask: '这是什么图形？',
    answer: name,
    others: shuffled(['圆', ...figures].filter((other) => other !== name && !isWider(other))).slice(0, 3),
    picture,
    why: name === '圆' ? '圆没有角，边是弯弯的。' : `它有 ${sides} 条直直的边，是${name}。`,
  }
}

export const corner: Kind = ({ number, oneOf }) => {
  // Both random angles are drawn whichever name is picked. They stay at least 20 degrees away from
  // 90, so the kind of angle can be told by eye.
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

/** "part 1" colours one slice only. */
export const part: Kind = ({ number }, [slices]) => {
  const parts = number(3, 9)
  // At least one slice is coloured and at least one is left blank, provided that a given number is
  // below 3. The answer is not reduced: 4 of 8 slices is 4/8, and the explanation adds 1/2. The
  // option for the blank slices then equals the answer, and questionOf removes it.
  const coloured = slices ? Number(slices) : number(1, parts - 1)
  return {
    ask: '涂色部分是这个圆的几分之几？',
    answer: `${coloured}/${parts}`,
    others: [`${parts - coloured}/${parts}`, `${coloured}/${parts + 1}`, `1/${parts + 2}`],
    picture: pie(parts, coloured),
    why: `平均分成 ${parts} 份，涂了 ${coloured} 份${fraction(coloured, parts) === `${coloured}/${parts}` ? '' : `，也就是 ${fraction(coloured, parts)}`}。`,
  }
}

/** "chart oneBar" is for the first grade: it counts to 10 and asks for no total. */
export const chart: Kind = ({ number, oneOf }, [scope]) => {
  const isOneBar = scope === 'oneBar'
  const most = isOneBar ? 10 : 12
  const values: [string, number][] = ['苹果', '香蕉', '葡萄', '草莓'].map((name) => [name, number(2, most)])
  const all = values.reduce((sum, [, count]) => sum + count, 0)
  const [name, count] = oneOf(values)
  const picture = bars(values)
  // For "oneBar" the second draw is skipped, because the total is never asked there.
  return isOneBar || number(0, 1) === 0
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
