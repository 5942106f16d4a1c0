import type { Page } from '@playwright/test'
import { type Question, questionOf, type Solution } from '../sandbox/content/questions'

/** The page of the top screen: others may lie beneath, and the game in its tab. */
export const hosted = (page: Page) => page.locator('iframe').last().contentFrame()
export const press = (page: Page, name: string) => hosted(page).getByRole('button', { name, exact: true }).click()

export const openScreen = (page: Page, route: string, params: object) =>
  page.evaluate(([name, given]) => window.phone.open(name, given as Record<string, unknown>), [route, params] as const)

/** Opens the practice of a knowledge point, and gives its questions with their answers. */
export async function openPractice(page: Page, zsd: string) {
  const asked = page.waitForResponse('**/ask/questions')
  await openScreen(page, 'webContent', { zsd, grade: 1, updown: 1, publisher: 1, unitid: 3, practisetype: 0 })
  const { questions }: { questions: Question[] } = await (await asked).json()
  return questions.map(({ id }) => questionOf(id) as Question & Solution)
}

export async function answer(page: Page, { answer, choices }: Question & Solution) {
  for (const part of choices ? [answer] : answer) await press(page, part)
  await press(page, '确定')
}
