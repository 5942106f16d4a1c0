import { practiceCentreOf } from './rules'

test('without progress only the first set shows, as done', () => {
  expect(practiceCentreOf([])).toMatchObject({ sets: [{ do_type: 1002, isDone: true }], all: 0, hasMistakes: false })
})

test('sets stand in their own order, and a mistake in any of them can be fixed', () => {
  const set = (type: number, all_q_num: number, done_q_num: number, wrong_q_num: number) => ({
    ...{ type, all_q_num, done_q_num, wrong_q_num },
    status: 1,
  })
  expect(practiceCentreOf([set(3, 4, 4, 1), set(2, 0, 0, 0), set(1, 6, 2, 0)])).toMatchObject({
    sets: [
      { do_type: 1002, isDone: false },
      { do_type: 1004, isDone: true },
    ],
    all: 10,
    done: 6,
    hasMistakes: true,
  })
})
