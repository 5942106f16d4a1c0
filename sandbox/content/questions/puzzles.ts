/*
 * Makes puzzles about sequences, counting, cubes, directions and chance. The makers draw the
 * hidden quantities first and build the question from them, so the answer is known from the start
 * and comes out whole. All randomness comes from the dice passed in, and a question is made again
 * from its seed whenever its id is looked up; adding, dropping or reordering draws therefore
 * changes what existing ids stand for. The three cube puzzles share one helper that draws the
 * stacks.
 */
import { crowd, cubes } from './drawings'
import type { Dice, Kind } from './question'

/** A number sequence: the child gives the next term. */
export const pattern: Kind = ({ number, within }, [steps]) => {
  const [first, step] = [number(1, 9), within(steps)]
  // With first 3 and step 4 the row is 3, 7, 11, 15, and the fifth term, 19, is the answer.
  const row = [0, 1, 2, 3].map((times) => first + step * times)
  return {
    ask: `找规律：${row.join('，')}，?`,
    answer: first + step * 4,
    why: `每次多 ${step}：${row[3]} + ${step} = ${first + step * 4}。`,
  }
}

export const signs: Kind = ({ number, within }, [range]) => {
  const [circle, square] = [within(range), number(1, 9)]
  return {
    ask: `○ + ○ = ${circle * 2}，○ + □ = ${circle + square}，□ = ?`,
    answer: square,
    why: `两个 ○ 是 ${circle * 2}，一个 ○ 就是 ${circle}；${circle + square} - ${circle} = ${square}。`,
  }
}

export const queue: Kind = ({ number }) => {
  const [before, behind] = [number(2, 9), number(2, 9)]
  return {
    ask: `排队时，小狐狸前面有 ${before} 人，后面有 ${behind} 人。这一队一共有几人？`,
    answer: before + behind + 1,
    unit: '人',
    picture: crowd('1f98a', 1),
    why: `前面的、后面的，别忘了小狐狸自己：${before} + ${behind} + 1。`,
  }
}

export const trees: Kind = ({ number }) => {
  // The length is built as a product, so the gaps divide it evenly: 6 gaps of 5 metres make 30
  // metres and need 7 trees.
  const [gap, gaps] = [number(2, 9), number(4, 15)]
  return {
    ask: `在 ${gap * gaps} 米长的小路一边，每隔 ${gap} 米种一棵树，两端都种。一共种几棵？`,
    answer: gaps + 1,
    unit: '棵',
    picture: crowd('1f333', 1),
    why: `有 ${gaps} 段间隔，两头都种，所以是 ${gaps} + 1 棵。`,
  }
}

export const hutch: Kind = ({ number }) => {
  const [hens, rabbits] = [number(2, 9), number(2, 9)]
  // With 3 hens and 4 rabbits there are 7 heads and 22 legs. Seven hens would have 14 legs, so 8
  // are lacking, and 8 ÷ 2 = 4 rabbits.
  const [heads, legs] = [hens + rabbits, hens * 2 + rabbits * 4]
  return {
    ask: `鸡和兔一共有 ${heads} 个头、${legs} 条腿。兔有几只？`,
    answer: rabbits,
    unit: '只',
    picture: crowd('1f430', 1),
    why: `假设全是鸡，有 ${heads * 2} 条腿，少了 ${legs - heads * 2} 条；每只兔多 2 条，${legs - heads * 2} ÷ 2 = ${rabbits}。`,
  }
}

/** Stacks of cubes in one row. */
function stacks({ shuffled }: Dice) {
  // The three heights are all different. viewpoint depends on this: with equal outer stacks the
  // row would look the same from the front and from behind.
  const heights = shuffled([1, 2, 3, 4]).slice(0, 3)
  return { heights, all: heights.reduce((sum, height) => sum + height), picture: cubes(heights) }
}

export const cubeCount: Kind = (dice) => {
  const { heights, all, picture } = stacks(dice)
  return {
    ask: '方块只摆了一排。一共用了几个？',
    answer: all,
    unit: '个',
    picture,
    why: `${heights.join(' + ')} = ${all}。`,
  }
}

/** Given the sides that may be asked about. */
export const view: Kind = (dice, sides) => {
  const { heights, all, picture } = stacks(dice)
  const side = dice.oneOf(sides)
  // For heights 2, 4 and 1 the front shows 7 squares, the top 3 and the side 4. Any word other
  // than 前面 and 上面 is counted as a side view.
  const [answer, why] =
    side === '前面'
      ? [all, '从前面看，每个方块都看得见。']
      : side === '上面'
        ? [heights.length, '从上面看，每一摞只看到一个。']
        : [Math.max(...heights), '从侧面看，看到的和最高的一摞一样多。']
  return { ask: `方块只摆了一排。从${side}看，能看到几个正方形？`, answer, unit: '个', picture, why }
}

export const viewpoint: Kind = (dice) => {
  const { heights, picture } = stacks(dice)
  // The drawing keeps the front order; only the heights listed in the text are reversed for a
  // photo from behind.
  const isFront = dice.number(0, 1) === 0
  return {
    ask: `这是从前面看到的方块。照片里三摞从左到右是 ${(isFront ? heights : heights.toReversed()).join('、')} 个，是从哪面拍的？`,
    answer: isFront ? '前面' : '后面',
    choices: ['前面', '后面', '侧面'],
    picture,
    why: '从后面看，左右正好和前面相反；从侧面只看到一摞。',
  }
}

/** Given the two ends of the row: "rank 左 右". */
export const rank: Kind = ({ number }, [first, last]) => {
  const all = number(4, 9)
  // Both counts include the fox, hence the + 1 below: third of 8 from one end is sixth from the
  // other.
  const place = number(1, all)
  return {
    ask: `${all} 只小动物排成一队。从${first}数小狐狸排第 ${place}，从${last}数它排第几？`,
    answer: all - place + 1,
    why: `它的${last}边有 ${all - place} 只，所以从${last}数排第 ${all - place + 1}。`,
  }
}

/**
 * Clockwise in eighths of a turn, so an index plus 2 is a quarter turn to the right. Reordering
 * the list would break direction.
 */
const COMPASS = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

/** Given the range of places in COMPASS. */
export const direction: Kind = ({ within, oneOf }, [range]) => {
  const facing = within(range)
  const [side, turn] = oneOf([
    ['右边', 2],
    ['后面', 4],
    ['左边', 6],
  ] as const)
  // The remainder wraps past the end: facing 西 (6), the right is (6 + 2) % 8 = 0, which is 北. The
  // options below include the answer itself, and questionOf drops the duplicate.
  const after = (eighths: number) => COMPASS[(facing + eighths) % 8] ?? ''
  return {
    ask: `小狐狸面向${after(0)}，它的${side}是什么方向？`,
    answer: after(turn),
    others: [0, 2, 4, 6].map(after),
    why: `面向${after(0)}时，右边是${after(2)}，后面是${after(4)}，左边是${after(6)}。`,
  }
}

export const chance: Kind = ({ number }) => {
  const [red, yellow] = [number(0, 2) * number(1, 4), number(0, 2) * number(1, 4)]
  // Blue balls appear only when both other colours came out as 0, so the box is never empty. Blue
  // therefore never lies beside red, and testing yellow alone is enough to answer 一定.
  const blue = red + yellow === 0 ? number(2, 9) : 0
  const balls = Object.entries({ 红: red, 黄: yellow, 蓝: blue }).filter(([, count]) => count > 0)
  return {
    ask: `盒子里只有 ${balls.map(([colour, count]) => `${count} 个${colour}球`).join('和 ')}。摸出一个，（  ）是红球。`,
    answer: red === 0 ? '不可能' : yellow === 0 ? '一定' : '可能',
    choices: ['一定', '可能', '不可能'],
    why: '全是红球就一定，没有红球就不可能，还有别的颜色就是可能。',
  }
}
