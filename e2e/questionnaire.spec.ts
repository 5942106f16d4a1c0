import { expect, stopClockIn, test } from './app'

test('a new account answers four questions, changes its mind, and is taught by them after a failed request', async ({
  page,
  open,
  sandbox,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const choice = (name: string) => page.getByRole('radio', { name, exact: true })
  sandbox.bend({ path: 'user/study_info/v2', away: true, times: 2 })
  // No trial guide: it would cover the home tab.
  sandbox.bend({ path: 'py/course/guide_doc', body: {} })
  await page.clock.install()
  await open()
  const keys = 92
  await page.evaluate((height) => {
    window.phone.modules.VirtualKeyModule = { SOFT_MENU_BAR_HEIGHT: height }
  }, keys)
  await button('同意').click()
  await page.getByRole('checkbox').click()
  await button('微信登录').click()

  // The second tap of a double tap must not answer the next question.
  await choice('学生').dblclick()
  await expect(page.getByText('你现在几年级了？')).toBeVisible()
  await choice('三年级').click()
  await expect(page.getByText('你现在所用的教材是？')).toBeVisible()
  await button('返回').click()
  await expect(choice('三年级')).toBeChecked()
  await button('返回').click()

  await choice('家长').click()
  await expect(page.getByText('您的孩子所在年级是？')).toBeVisible()
  await choice('二年级').click()
  await choice('苏教版').click()
  const interests = page.getByRole('checkbox')
  for (const index of [0, 1, 2, 3]) await interests.nth(index).click()
  await page.getByText('最多选择3个').click()
  // Android's soft keys cover no button.
  const lowerEdge = async () => {
    // The clicks above may have scrolled the chat back up.
    await button('我选好了').evaluate((element) => element.scrollIntoView())
    const box = await button('我选好了').boundingBox()
    return box && box.y + box.height
  }
  await expect.poll(lowerEdge).toBeLessThan((page.viewportSize()?.height ?? 0) - keys)
  await button('我选好了').click()
  const last = button(/^开启学习之旅/)
  await expect(last).toBeInViewport({ ratio: 1 })
  // The button rises for half a second.
  await stopClockIn(page, 500)
  const end = await last.boundingBox()
  // Near its lower edge, which the tab bar overlaps.
  const tap = () => page.touchscreen.tap((page.viewportSize()?.width ?? 0) / 2, (end?.y ?? 0) + (end?.height ?? 0) - 10)
  await tap()
  await page.clock.runFor(100)
  // The second tap of a double tap, which lands where the game tab now is.
  await tap()
  await page.clock.resume()

  await expect(page.getByRole('tab', { name: '首页' })).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('tab', { name: '我的' }).click()
  await expect(page.getByText('二年级 家长')).toBeVisible()
})
