/*
 * Turns an account's recorded mistakes into the notebook views of two question banks, and derives
 * a one-day study plan from the same results. Both banks share the filtering, statistics and
 * paging, with a flag choosing the bank, while the handlers shape the rows as each endpoint needs
 * them. Ids are given by position before the banks are separated and the order reversed, so a
 * mistake keeps its id whichever filter or page shows it. Apart from the reported plan days, the
 * handlers here only read stored state.
 */
import { accountOf, accountState, dateOf } from '../accountState'
import { TERMS } from '../content/learning'
import { unitsOf } from '../content/textbooks'
import { type Call, type Family, refuse } from '../family'
import { isOfNewBank, items, type Mistake, mistakesOf, resultsOf } from '../results'

const PAGE_SIZE = 10

/** The notebook of one question bank, newest first. */
const notebookOf = ({ account }: Call, isNew: boolean) =>
  (account ? mistakesOf(account) : [])
    .map((mistake, index) => ({ ...mistake, id: index + 1 }))
    .filter(({ result }) => isOfNewBank(result) === isNew)
    .reverse()

/**
 * Not each mistake has a knowledge point; the name of the whole result stands in for it.
 */
const titleOf = ({ point, result }: Mistake) => point ?? result.name
/**
 * The first seven characters of the date, such as "2024-03".
 */
const monthOf = ({ result }: Mistake) => dateOf(result.at).slice(0, 7)

function statisticsOf(mistakes: Mistake[]) {
  // Units are numbered from 1, the array from 0. A result whose unit is not in the textbook is
  // counted under the general name.
  const unitNameOf = ({ result }: Mistake) => unitsOf(result.publisher, result.term)[result.unit - 1]?.name ?? '综合'
  const names = mistakes.map(unitNameOf)
  const classification = [...new Set(names)].map((name) => ({
    name,
    count: names.filter((one) => one === name).length,
  }))
  const resolved = mistakes.filter(({ isConquered }) => isConquered).length
  return { resolved, unresolved: mistakes.length - resolved, distribution: { sum: mistakes.length, classification } }
}

/**
 * A Set keeps insertion order, so the months come out newest first, like the notebook.
 */
const monthsOf = (mistakes: Mistake[]) => ({
  month_list: [...new Set(mistakes.map(monthOf))].map((month) => `${month}-01T00:00:00`),
})

/** The newer bank's `status` is 1 for a mistake that is left over, the older bank's for one that is conquered. */
function pageOf(call: Call, isNew: boolean) {
  // Pages count from 0: index 1 shows the 11th to the 20th match. The slice comes after the
  // filters, so a page is short only when the matches run out.
  const { date_month, q_status, page_index = 0 } = call.query
  // The month may come without its leading zero: "2024-3" is padded to "2024-03" below. Without
  // `date_month`, `year` is undefined and no month is filtered out.
  const [year, month = ''] = date_month?.split('-') ?? []
  return notebookOf(call, isNew)
    .map((mistake) => ({ mistake, status: Number(mistake.isConquered !== isNew) }))
    .filter(({ mistake }) => !year || monthOf(mistake) === `${year}-${month.padStart(2, '0')}`)
    .filter(({ status }) => q_status === undefined || status === Number(q_status))
    .slice(Number(page_index) * PAGE_SIZE, (Number(page_index) + 1) * PAGE_SIZE)
    .map(({ mistake, status }) => {
      const { question_id, answer, result } = mistake
      return { mistake, result, row: { question_id, answer, status, update_time: result.at } }
    })
}

/**
 * Flattens units and chapters into one list in textbook order, which the plan relies on for its
 * first point.
 */
const pointsIn = (publisher: number, term: number) =>
  unitsOf(publisher, term).flatMap(({ chapters }) => chapters.flatMap(({ points }) => points))

/** The days of the study plan whose mistakes have been reported as done. */
const reportedDays = accountState(() => new Set<number>())

/** A plan of one day: the term's first knowledge point, the mistakes, and a test. */
function planOf(call: Call) {
  const account = accountOf(call)
  const { publisher, term } = account.user
  const [name = ''] = pointsIn(publisher, term)
  // The 0 keeps an item without results at 0, since `Math.max` of nothing is -Infinity.
  const best = (item: string) => Math.max(0, ...resultsOf(account, item).map(({ score }) => score))
  const tasks = [
    { type: 1, name, percent: best(items.practice(name)) },
    { type: 2, name: '错题', percent: reportedDays(account).has(1) ? 100 : 0 },
    { type: 3, name: '单元模拟考', percent: best(items.test(1006)) },
  ]
  // Term 5 becomes grade 3 with `updown` 1, and term 6 grade 3 with `updown` 2.
  return { publisher, grade: Math.ceil(term / 2), updown: 2 - (term % 2), days: [{ dayid: 1, tasks }] }
}

export const wrongQuestionFamily: Family = {
  'GET wrong/statistics': (call) => {
    // A membership that ends at this very moment is already refused, in line with `isMember`.
    if (accountOf(call).vip.expiration <= call.now) refuse(403, 401008, '错题本是会员功能')
    return statisticsOf(notebookOf(call, false))
  },
  'GET wrong/month_list': (call) => monthsOf(notebookOf(call, false)),
  'GET wrong/history': (call) => ({
    history: pageOf(call, false).map(({ mistake, result, row }) => ({
      ...row,
      q_num: `${result.publisher === 1 ? '' : 'R'}${result.term}-${result.unit}-${mistake.id}`,
      knowledge_name: titleOf(mistake),
    })),
  }),

  'GET wrong/wrong_statistics_new': (call) => statisticsOf(notebookOf(call, true)),
  'GET wrong/month_list_new': (call) => monthsOf(notebookOf(call, true)),
  'GET wrong/wrong_list_new': (call) => ({
    wrong_list: pageOf(call, true).map(({ mistake, result, row }) => ({
      ...row,
      id: mistake.id,
      name_id: `${result.publisher}-${result.term}-${result.unit}`,
      name: titleOf(mistake),
      do_type: Number(result.item.split(' ')[1]),
    })),
  }),

  'GET ai/plan': (call) => ({ data: planOf(call) }),
  'POST ai/plan_feedback': (call) => {
    // The braces keep the Set that `add` returns out of the response. Reporting a day twice has no
    // further effect.
    reportedDays(accountOf(call)).add(Number(call.body.dayid))
  },
  'GET vip/wrong_task': (call) => ({
    done: mistakesOf(accountOf(call)).flatMap(({ isConquered, question_id }) => (isConquered ? [question_id] : [])),
  }),
  'GET ai/knowledge_info': ({ account, query }) => {
    // A visitor is answered from publisher 1, and the search below starts at term 1.
    const isTaught = (term: number) => pointsIn(account?.user.publisher ?? 1, term).includes(query.knowledge ?? '')
    // The account's own term is tried first, so a point taught in several terms resolves to the
    // one being studied.
    const term = [account?.user.term ?? 1, ...TERMS].find(isTaught) ?? refuse(404, 4040002, '没有找到这个知识点')
    return { data: { grade: Math.ceil(term / 2), updown: 2 - (term % 2) } }
  },
}
