/** What the mall sells and the rewards hand out. `icon` names a file of the emoji set. */
export type Prize = {
  /**
   * Stars, coins and member days have one fixed id each, whatever the `count`; a physical prize
   * has the id of its good.
   */
  id: number
  name: string
  icon: string
  kind: 'stars' | 'coins' | 'days' | 'physical'
  count: number
  /** A physical prize's category in the mall. */
  attr?: number
}

export const stars = (count: number): Prize => ({ id: 901, name: '星光值', icon: '2b50', kind: 'stars', count })
export const coins = (count: number): Prize => ({ id: 902, name: '金币', icon: '1fa99', kind: 'coins', count })
export const memberDays = (count: number): Prize => ({ id: 903, name: '会员天数', icon: '1f451', kind: 'days', count })

/**
 * A category's number comes from its place in both lists. A name put in the middle of the left one
 * alone would shift all those after it.
 */
const [WELFARE, VIRTUAL, BOOKS, TOYS, DIGITAL, GAMES, STATIONERY, OTHER] = [1, 2, 3, 4, 5, 6, 7, 8]

/**
 * `id` is the good's own and can differ from `prize.id`: good 2 hands out prize 903, seven member
 * days.
 */
export type Good = { id: number; title: string; info: string; icon: string; price: number; attr: number; prize: Prize }

/**
 * The prize repeats the good's id, category and icon, and takes its title as `name`, so the two
 * can't drift apart.
 */
const physical = (id: number, attr: number, title: string, icon: string, price: number, info: string): Good => ({
  ...{ id, attr, title, icon, price, info },
  prize: { id, attr, icon, name: title, kind: 'physical', count: 1 },
})

/**
 * The price alone decides: 0 makes it a daily gift under `WELFARE`, anything above is `VIRTUAL`.
 * The icon is the prize's unless one is passed, as for the 10 stars.
 */
const virtual = (id: number, title: string, price: number, prize: Prize, icon = prize.icon): Good => ({
  ...{ id, title, icon, price, prize },
  attr: price > 0 ? VIRTUAL : WELFARE,
  info: price > 0 ? '兑换后马上生效' : '每天免费领一次',
})

/**
 * Ids must be unique, since `gifts` finds prizes by them. It keeps the order of this list, not of
 * its arguments: `gifts(10, 1)` gives the member day first, then the bear. An unknown id adds
 * nothing, and a repeated one counts once.
 */
export const goods = [
  virtual(1, '1天会员', 100, memberDays(1)),
  physical(10, TOYS, '抱抱小熊', '1f9f8', 3000, '软软的，陪你读书'),
  physical(11, STATIONERY, '铅笔套装', '270f-fe0f', 500, '十二支，写得真顺'),
  physical(12, BOOKS, '数学故事集', '1f4da', 2000, '故事里藏着数学'),
  physical(13, GAMES, '国际象棋', '265f-fe0f', 3500, '走一步，想三步'),
  physical(14, TOYS, '彩虹风筝', '1fa81', 1500, '周末一起去放飞'),
  physical(15, STATIONERY, '三角尺', '1f4d0', 400, '画图的好帮手'),
  physical(16, DIGITAL, '学习耳机', '1f3a7', 15800, '听课更专心'),
  physical(17, TOYS, '悠悠球', '1fa80', 800, '转得又快又稳'),
  physical(18, STATIONERY, '蜡笔礼盒', '1f58d-fe0f', 900, '二十四种颜色'),
  physical(19, GAMES, '益智拼图', '1f9e9', 1200, '一百片，拼出世界'),
  physical(20, BOOKS, '趣味百科', '1f4d7', 1800, '一千个为什么'),
  physical(21, DIGITAL, '儿童手表', '231a', 30000, '学会安排时间'),
  physical(22, OTHER, '小书包', '1f392', 4500, '轻轻的，装得多'),
  physical(23, OTHER, '足球', '26bd', 2600, '学累了踢一场'),
  physical(24, TOYS, '遥控赛车', '1f3ce-fe0f', 6800, '弯道也能超车'),
  physical(25, TOYS, '小机器人', '1f916', 9800, '会走路，会跳舞'),
  physical(26, STATIONERY, '直尺', '1f4cf', 100, '量一量有多长'),
  physical(27, STATIONERY, '小算盘', '1f9ee', 1000, '拨一拨，算得快'),
  physical(28, GAMES, '飞行棋', '1f3b2', 700, '全家一起玩'),
  virtual(2, '7天会员', 600, memberDays(7)),
  virtual(3, '30天会员', 2000, memberDays(30)),
  virtual(4, '10枚金币', 80, coins(10)),
  virtual(5, '10星光', 0, stars(10), '1f31f'),
  virtual(6, '1枚金币', 0, coins(1)),
]

/** The mall's goods of these ids, as prizes. */
export const gifts = (...ids: number[]) => goods.filter(({ id }) => ids.includes(id)).map(({ prize }) => prize)
