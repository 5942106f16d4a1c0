/*
 * Walks one practice from the home tab to its report and back in a single test, each screen
 * reached from the last, so a failing step stops the rest.
 */
import { back, button, expect, hosted, test } from './app'
import { answer, questionsAsked } from './practise'

/** Full journey: navigates only by tapping what is on screen. */
test('from the home tab through a practice to its report, and back to a map that shows it', async ({ page, enter }) => {
  await enter()
  await button(page, '今天学什么').click()
  await hosted(page).getByRole('button', { name: '同步练习' }).click()
  await expect(page).toHaveTitle('unitList')
  await button(page, '第3单元 加与减').click()
  await button(page, '暂时不').click()

  // Starts before the tap that opens the practice and is awaited after it, so that questions
  // fetched by the tap aren't missed.
  const asked = questionsAsked(page)
  await button(page, '三位数的加减混合').click()
  for (const [index, question] of (await asked).entries()) {
    if (index > 0) await hosted(page).getByRole('button', { name: '下一题' }).click()
    await answer(page, question)
  }
  await hosted(page).getByRole('button', { name: '看看成绩' }).click()

  await expect(page).toHaveTitle('unitPractiseReport')
  const stars = button(page, /星光值/).last()
  // `textContent` below doesn't retry, so this first waits until the balance is no longer 120.
  await expect(stars).not.toContainText(/\b120\b/)
  const earned = await stars.textContent()

  await back(page)
  await expect(page).toHaveTitle('knowledgeMap')
  await expect(page.getByText('练到这了~')).toBeInViewport()
  await expect(page.getByRole('img', { name: '5颗星' })).toBeInViewport()
  await expect(button(page, /星光值/).last()).toHaveText(earned ?? '')
  await back(page)
  await expect(page).toHaveTitle('unitList')
  await expect(page.getByText('1/4')).toBeVisible()
})
