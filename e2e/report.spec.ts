/*
 * Follows a practice from its questions to its report, and checks that stars, praise and sound
 * come once. Practices are answered by hand in the first test and handed in by `handInAll` where
 * just the result matters. The sounds recorded by the phone and the star balance are compared
 * again after going back, reviewing and reloading, since a repeated reward would show there.
 */
import type { Page } from '@playwright/test'
import { back, button, expect, hosted, show, test } from './app'
import { answer, handInAll, openPractice, press } from './practise'

/**
 * The number of sounds so far, not since the last call, so a steady 1 means that nothing was
 * played again.
 */
const sounds = (page: Page) => page.evaluate(() => window.phone.sounds.length)

test('a practice ends on its report, which shows what the child did and pays its stars once', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // Wait for the home tab to request the star balance, which the report adds to.
  await expect.poll(() => sandbox.requests()).toContain('GET user/star/values')
  const unit = { term: 5, publisher: 1, num: 3, status: 100 }
  // Reports the unit as complete, once, which brings up the dialog expected before the report.
  sandbox.bend({ path: 'otr/study/completion', body: { unit_completion: [unit] }, times: 1 })
  const questions = await openPractice(page, '凑十法')
  for (const [index, question] of questions.entries()) {
    if (index > 0) await press(page, '下一题')
    // The first answer is wrong on purpose.
    await answer(page, index === 0 ? { ...question, answer: '999' } : question)
  }
  await press(page, '看看成绩')

  await expect(page.getByRole('dialog')).toContainText('你已完成了本单元全部知识点~')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page.getByRole('heading', { name: '凑十法' })).toBeVisible()
  // Five of six right is 83.3%, which gives a score of 83.
  for (const shown of ['分数：83', '6 道', '5 道', '83.3%', '+5星光']) {
    await expect(page.getByText(shown, { exact: true })).toBeVisible()
  }
  await expect(button(page, /答对了/)).toHaveCount(5)
  expect(await sounds(page)).toBe(1)

  await button(page, '第1题，答错了').click()
  await expect(hosted(page).getByText('999', { exact: true }).first()).toBeVisible()
  await back(page)
  // The balance of 120 plus the 5 stars of this practice.
  await expect(button(page, /星光值/)).toHaveText('星光值125')
  expect(await sounds(page)).toBe(1)

  await button(page, '重测').click()
  await expect(hosted(page).getByText('1/6')).toBeVisible()
  await back(page)
  await expect(page).toHaveTitle('index')

  // Opened as a review, the same report neither pays nor plays a sound.
  await show(page, 'unitPractiseReport', { title: '凑十法', unitid: 3, reView: true })
  await expect(button(page, /答对了/)).toHaveCount(5)
  await expect(page.getByText('+5星光')).toHaveCount(0)
  await expect(button(page, /星光值/)).toHaveText('星光值125')
  expect(await sounds(page)).toBe(1)
  await button(page, '返回').click()
  await expect(page).toHaveTitle('index')
})

test('the stars count, and the report comes, after a first failure', async ({ page, enter, sandbox }) => {
  await page.clock.install()
  await enter()
  await show(page, 'unitList')
  // One failure only, so the next request for the report succeeds.
  sandbox.bend({ path: 'report/practice', status: 502, times: 1 })
  await handInAll(page, () => openPractice(page, '凑十法'), 1)
  await expect(button(page, '刷新')).toBeVisible()
  // The stars are already counted while the report itself is still missing.
  await expect(button(page, /星光值/).last()).toHaveText('星光值125')
  // The app asks again by itself within these ten seconds; the refresh button isn't pressed.
  await page.clock.fastForward(10_000)
  await expect(page.getByText('+5星光')).toBeVisible()
  expect(await sounds(page)).toBe(1)

  // A reload in the background brings neither the sound nor the praise again.
  await page.evaluate(() => window.phone.background())
  // Ten minutes, written as minutes and seconds.
  await page.clock.fastForward('10:00')
  await page.evaluate(() => window.phone.foreground())
  await back(page)
  await expect(button(page, /星光值/)).toHaveText('星光值125')
  expect(await sounds(page)).toBe(1)
})

test('the newcomer’s practice leads on to its reward', async ({ page, enter, sandbox }) => {
  await enter()
  sandbox.bend({ path: 'report/practice', body: { practice_volume: 3, correct_volume: 3, smart_score: 100, stars: 3 } })
  await show(page, 'unitPractiseReport', { title: '新手引导', practisetype: 0 })
  await expect(button(page, '重测')).toHaveCount(0)
  // The progress must have been sent before the reward is visited.
  await expect.poll(() => sandbox.requests()).toContain('PUT task/progress/id/template')
  await button(page, '前往领取任务奖励').click()
  await expect(page).toHaveTitle('index')
  await expect(page.getByRole('tab', { name: '赚奖品' })).toHaveAttribute('aria-selected', 'true')
})

test('a report missing on the server shows a message and closes', async ({ page, enter }) => {
  await enter()
  // There is no `unitid` here, unlike in the review above.
  await show(page, 'unitPractiseReport', { title: '凑十法', reView: true })
  await expect(page.getByRole('dialog')).toContainText('历史数据丢失')
  await button(page, '确定').click()
  await expect(page).toHaveTitle('index')
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('an answer card can be read while the picture host is away', async ({ page, enter }) => {
  await enter()
  await page.route('**/app/*.png', (route) => route.abort())
  await handInAll(page, () => openPractice(page, '凑十法'), 1)
  // The colour must come from the style, because the pictures were aborted.
  await expect(button(page, '第1题，答错了')).toHaveCSS('background-color', 'rgb(0, 119, 204)')
})
