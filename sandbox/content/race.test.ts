/*
 * Checks the sums over 200 rooms for each of the six grades by working out their texts again,
 * apart from the generators.
 */
import { sumsOf } from './race'

const signs: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '×': (a, b) => a * b,
  '÷': (a, b) => a / b,
  的: (whole, percent) => (whole * percent) / 100,
}

test.each([1, 2, 3, 4, 5, 6])('grade %i: a race has ten sums, each with one right answer among three', (grade) => {
  for (let room = 0; room < 200; room++) {
    const sums = sumsOf(`room ${room}`, grade)
    expect(new Set(sums.map(({ text }) => text)).size).toBe(10)
    for (const { text, answer, choices } of sums) {
      const [a, sign = '', b = ''] = text.split(' ')
      // parseFloat reads "25%" as 25, and the loose comparison allows for products such as 0.7 ×
      // 3.
      expect(signs[sign]?.(Number(a), Number.parseFloat(b))).toBeCloseTo(answer)
      expect(new Set(choices).size).toBe(3)
      expect(choices).toContain(answer)
    }
  }
})
