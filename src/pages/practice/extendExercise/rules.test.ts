import { challengeOf } from './rules'

test.each([
  [{ max_score: 100, typedo: 2, type_num: 5 }, 5, 'yellow', '挑战成功', '再次挑战'],
  [{ max_score: 85, typedo: 2, type_num: 5 }, 4, 'blue', '继续挑战', '继续挑战'],
  [{ max_score: 30, typedo: 5, type_num: 5 }, 1, 'blue', '立即挑战', '开始挑战'],
  [{}, 0, 'yellow', '立即挑战', '开始挑战'],
])('the card of %j', (point, stars, color, text, restartText) => {
  expect(challengeOf(point)).toEqual({ stars, color, text, restartText })
})
