/** Three different numbers from 0 to 20, in the order drawn. */
export function drawNumbers(random = Math.random) {
  const numbers = new Set<number>()
  while (numbers.size < 3) numbers.add(Math.round(20 * random()))
  return [...numbers]
}

type Attempt = { accepted: number[]; message: string; isPassed?: boolean }

export const NEW_ATTEMPT: Attempt = { accepted: [], message: '' }

/** The check passes at the third rising tap; any other tap starts it again. */
export function afterTap({ accepted }: Attempt, number: number): Attempt {
  if (number <= (accepted.at(-1) ?? -1)) return { accepted: [], message: '顺序错误，请重新点击' }
  const rising = [...accepted, number]
  return rising.length >= 3
    ? { accepted: rising, message: '验证成功', isPassed: true }
    : { accepted: rising, message: rising.join(' ') }
}
