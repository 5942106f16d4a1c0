import type { Locator } from '@playwright/test'
import { back, button, expect, openTab, tab, test } from './app'

test('every entry leads where it says', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  for (const [entry, route] of [
    ['今天学什么', 'courseAdvView'],
    ['课后检测', 'unitListNew'],
    ['做任务，攒星星', 'taskCenter'],
    ['亲子数学周', 'courseAdvView'],
    ['VIP', 'payCenter'],
    ['通知', 'noticeCenter'],
  ] as const) {
    await button(page, entry).click()
    await expect(page).toHaveTitle(route)
    await back(page)
    await expect(page).toHaveTitle('index')
    // Navigation is throttled to one screen per 500 ms.
    await page.clock.fastForward(1000)
  }
  for (const [entry, name] of [
    ['每日任务', '赚奖品'],
    ['数学游戏', '数学游戏'],
    ['我的', '我的'],
  ] as const) {
    await button(page, entry).click()
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')
    await page.clock.fastForward(1000)
    await openTab(page, '首页')
  }
})

test('the sections come in their order, and the tab’s icon leads back to the top', async ({ page, enter, sandbox }) => {
  const modules = [2, 99, 2, 1, 2, 2, 2, 2, 2, 2].map((code) => ({ code, name: '', weight: code === 1 ? 2 : 1 }))
  sandbox.bend({ path: 'py/course/home/modules', body: { modules } })
  await enter()
  const first = button(page, '今天学什么').first()
  const topOf = async (entry: Locator) => (await entry.boundingBox())?.y ?? 0
  expect(await topOf(button(page, '做任务，攒星星'))).toBeLessThan(await topOf(first))

  // The sections below the first screen are mounted later.
  await expect(button(page, '数学游戏')).toHaveCount(8)
  await button(page, '数学游戏').last().scrollIntoViewIfNeeded()
  await expect(first).not.toBeInViewport()
  await openTab(page, '首页')
  await expect(first).toBeInViewport({ ratio: 1 })
})

test('changing the grade reloads the home tab, as does switching tabs', async ({ page, enter, sandbox }) => {
  const loads = () => sandbox.requests().filter((one) => one === 'GET py/course/home/modules').length
  await enter()
  await expect.poll(loads).toBe(1)
  await button(page, '三年级').click()
  const sheet = page.getByRole('dialog')
  const choose = (name: string) => sheet.getByRole('radio', { name }).click()
  await expect(sheet.getByRole('radio', { name: '三年级' })).toBeChecked()
  await choose('人教版')
  await choose('四年级')
  await choose('下册')
  sandbox.bend({ path: 'user/study_info', status: 400, times: 1 })
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('修改年级信息出了点问题，请稍后再试哦！')).toBeVisible()
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(sheet).toHaveCount(0)
  await expect(button(page, '四年级')).toBeVisible()
  await expect.poll(loads).toBe(2)
  await openTab(page, '学习中心')
  await openTab(page, '首页')
  await expect.poll(loads).toBe(4)
})

test('after a failed request the home can be loaded again', async ({ page, enter, sandbox }) => {
  sandbox.bend({ path: 'py/course/home/modules', status: 500 })
  await enter()
  await expect(page.getByText('网络开小差了')).toBeVisible()
  await expect(button(page, 'VIP')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  await expect(button(page, '今天学什么')).toBeVisible()
})

test('a visitor sees only the header, which leads to the login', async ({ page, open, sandbox }) => {
  await page.clock.install()
  await open()
  await button(page, '同意').click()
  await expect(page).toHaveTitle('login')
  await page.evaluate(() => window.phone.open('index', { loginOut: true }))
  await expect(button(page, '一年级')).toBeVisible()
  // Startup has already opened the login, which is throttled to once per four seconds.
  await page.clock.fastForward(5000)
  await button(page, '登录').last().click()
  await expect(page).toHaveTitle('login')
  expect(sandbox.requests()).not.toContain('GET py/course/home/modules')
})
