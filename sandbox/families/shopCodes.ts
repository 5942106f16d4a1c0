/*
 * Redeems an online shop's code for a topic course. The code's last three digits pick the course,
 * and an account that already owns it gets coins instead. The reply's `code` tells the outcomes
 * apart: 0 granted, 1 paid in coins, 2 refused.
 */
import { accountOf, accountState } from '../accountState'
import { topicCourses } from '../content/courses'
import type { Family } from '../family'
import { grantCourse, ownsCourse } from './enrolments'

const COINS_FOR_A_DUPLICATE = 30

/** An online shop's codes end in the id of their topic course: TavrinSums000301, TavrinGift000301. */
const CODE = /^Tavrin(?:Sums|Gift)000(\d{3})$/

const usedCodesOf = accountState(() => new Set<string>())

const refused = (msg: string) => ({ code: 2, product_name: '', product_id: '', msg })

export const shopCodeFamily: Family = {
  'PUT home/doudian/exchange_code': (call) => {
    const account = accountOf(call)
    const code = String(call.body.code)
    // TavrinSums000301 gives 301. Without a match, Number(undefined) is NaN, which equals no id,
    // so the code is refused.
    const course = topicCourses.find(({ id }) => id === Number(CODE.exec(code)?.[1]))
    if (!course) return refused('兑换码无效，请检查后再试')
    if (usedCodesOf(account).has(code)) return refused('这个兑换码已经用过了')
    // Remembered per account and by full text: the Gift code of the same course still works after
    // the Sums one, but pays coins.
    usedCodesOf(account).add(code)

    const product = { product_name: course.name, product_id: String(course.id) }
    if (ownsCourse(account, course.id)) {
      account.vip.tvc += COINS_FOR_A_DUPLICATE
      return { code: 1, ...product, msg: String(COINS_FOR_A_DUPLICATE) }
    }
    grantCourse(account, course.id)
    return { code: 0, ...product, msg: '' }
  },
}
