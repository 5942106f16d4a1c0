import { wishListOf } from './rules'

const group = (id: number, reward_type: number, labels: number[]) => ({
  id,
  reward_type,
  receive_status: 0,
  award_list: labels.map((item_label_type, index) => ({
    id: id * 10 + index,
    item_label_type,
    item_name: '',
    icon: '',
    count: 1,
    item_type: 6,
  })),
})

test('wish prizes are grouped by first appearance, and claimed through the first wish group', () => {
  const { groupId, categories } = wishListOf([group(1, 1, [5]), group(2, 3, [7, 99, 4]), group(3, 3, [7])])
  expect(groupId).toBe(2)
  expect(categories.map(({ title, prizes }) => [title, prizes.map(({ id }) => id)])).toEqual([
    ['文具', [20, 30]],
    [undefined, [21]],
    ['玩具', [22]],
  ])
})
