import { expect, type Page } from '@playwright/test'
import { type Question, questionOf, type Solution } from '../sandbox/content/questions'
import { button, hosted, show, topRoute } from './app'

/** Presses a button of the hosted page on top. */
export const press = (page: Page, name: string) => hosted(page).getByRole('button', { name, exact: true }).click()

/** The questions of the practice that opens next, with their answers. */
export async function questionsAsked(page: Page) {
  const { questions }: { questions: Question[] } = await (await page.waitForResponse('**/ask/questions')).json()
  return questions.map(({ id }) => questionOf(id) as Question & Solution)
}

/** Opens the practice of a knowledge point. */
export async function openPractice(page: Page, zsd: string) {
  const asked = questionsAsked(page)
  await show(page, 'webContent', { zsd, grade: 1, updown: 1, publisher: 1, unitid: 3, practisetype: 0 })
  return asked
}

export async function answer(page: Page, { answer, choices }: Question & Solution) {
  for (const part of choices ? [answer] : answer) await press(page, part)
  await press(page, '确定')
}

/** Hands in the practice or test that `open` opens, its first `wrong` answers wrong. Gives the questions. */
export async function handInAll(page: Page, open: () => Promise<unknown>, wrong = 0) {
  const response = page.waitForResponse('**/ask/questions')
  const asked = questionsAsked(page)
  await open()
  const questions = await asked
  const answers = questions.map(({ id, answer }, index) => ({ id, answer: index < wrong ? '?' : answer }))
  const frame = (await response).frame()
  await frame.waitForFunction('work')
  await frame.evaluate(`work.answers = ${JSON.stringify(answers)}; void hand()`)
  return questions
}

/** Submits the practice that `open` starts, with only the first answer wrong, and waits for its report. */
export async function handIn(page: Page, open: () => Promise<void>) {
  await handInAll(page, open, 1)
  await expect(page).toHaveTitle('unitPractiseReport')
}

/** Presses a button until the route is on top: `navigate` drops a press within 500 ms of the last one. */
export const pressFor = (page: Page, name: string | RegExp, route: string) =>
  expect(async () => {
    if ((await topRoute(page)) !== route) await button(page, name).click({ timeout: 2000 })
    expect(await topRoute(page)).toBe(route)
  }).toPass()

/** Response override that makes the account a member. */
export const member = {
  path: 'vip/user_vip_info',
  body: { expiration: 86400000, name: '初级会员', rights: [], tvc: 0 },
}
