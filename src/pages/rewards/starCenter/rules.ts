export const SEGMENT_LENGTH = 10

/** Ten goods from `start` on; a short list repeats. */
const tenFrom = <Good>(goods: Good[], start: number) =>
  Array.from({ length: SEGMENT_LENGTH }, (_, index) => goods[(start + index) % goods.length]).filter(
    (good) => good !== undefined,
  )

/** The strip's two segments after `step` moves. Each move refills the one that has just left the window. */
export function segmentsOf<Good>(goods: Good[], step: number) {
  const odd = step % 2
  return [tenFrom(goods, SEGMENT_LENGTH * (step + odd)), tenFrom(goods, SEGMENT_LENGTH * (step + 1 - odd))] as const
}

type GuideStep = 'daily' | 'task' | 'shop'

/** The first step that is still to be shown. */
export const pendingStepOf = (isPending: Record<GuideStep, boolean>) =>
  (['daily', 'task', 'shop'] as const).find((step) => isPending[step])
