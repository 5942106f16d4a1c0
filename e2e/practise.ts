import type { Page } from '@playwright/test'
import { type Question, questionOf } from '../sandbox/content/questions'

/** The page of the top screen: others may lie beneath, and the game in its tab. */
export const hosted = (page: Page) => page.locator('iframe').last().contentFrame()
export const press = (page: Page, name: string) => hosted(page).getByRole('button', { name, exact: true }).click()

export const openScreen = (page: Page, route: string, params: object) =>
  page.evaluate(([name, given]) => window.phone.open(name, given as Record<string, unknown>), [route, params] as const)

/** Opens a practice of eight sums, and gives their answers. */
export async function openPractice(page: Page) {
  const asked = page.waitForResponse('**/ask/questions')
  await openScreen(page, 'webContent', { zsd: '凑十法', grade: 1, updown: 1, publisher: 1, unitid: 3, practisetype: 0 })
  const { questions }: { questions: Question[] } = await (await asked).json()
  return questions.map(({ id }) => questionOf(id)?.answer ?? '')
}

export async function answer(page: Page, number: string) {
  for (const digit of number) await press(page, digit)
  await press(page, '确定')
}
