import { expect, type Page } from '@playwright/test'
import { type Question, questionOf, type Solution } from '../sandbox/content/questions'

/** The page of the top screen: others may lie beneath, and the game in its tab. */
export const hosted = (page: Page) => page.locator('iframe').last().contentFrame()
export const press = (page: Page, name: string) => hosted(page).getByRole('button', { name, exact: true }).click()

export const openScreen = (page: Page, route: string, params: object) =>
  page.evaluate(([name, given]) => window.phone.open(name, given as Record<string, unknown>), [route, params] as const)

/** The questions of the practice that opens next, with their answers. */
export async function questionsAsked(page: Page) {
  const { questions }: { questions: Question[] } = await (await page.waitForResponse('**/ask/questions')).json()
  return questions.map(({ id }) => questionOf(id) as Question & Solution)
}

/** Opens the practice of a knowledge point. */
export async function openPractice(page: Page, zsd: string) {
  const asked = questionsAsked(page)
  await openScreen(page, 'webContent', { zsd, grade: 1, updown: 1, publisher: 1, unitid: 3, practisetype: 0 })
  return asked
}

export async function answer(page: Page, { answer, choices }: Question & Solution) {
  for (const part of choices ? [answer] : answer) await press(page, part)
  await press(page, '确定')
}

/** Hands in the practice that a press opens, with every answer right but the first, and comes to its report. */
export async function handIn(page: Page, open: () => Promise<void>) {
  const asked = questionsAsked(page)
  await open()
  const answers = (await asked).map(({ id, answer }, index) => ({ id, answer: index ? answer : '?' }))
  const frame = page.frames().find((one) => one.url().includes('/practise/new/'))
  await frame?.waitForFunction('work')
  await frame?.evaluate(`work.answers = ${JSON.stringify(answers)}; hand()`)
  await expect(page).toHaveTitle('unitPractiseReport')
}

/** Bends an account into a member's. */
export const member = {
  path: 'vip/user_vip_info',
  body: { expiration: 86400000, name: '初级会员', rights: [], tvc: 0 },
}
