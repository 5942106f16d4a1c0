import type { Locator, Page } from '@playwright/test'
import { DAY } from '../sandbox/accountState'
import { wrongRankingOf } from '../sandbox/content/wrongRanking'
import {
  back,
  button,
  eventsOf,
  expect,
  expectRoute,
  heading,
  hosted,
  openTab,
  requestCount,
  show,
  tab,
  test,
} from './app'

const trialCard = (within: Page | Locator) => within.getByRole('button', { name: /五天数学思维体验课/ })

/** Goes back to the home, and past the 500 ms in which `navigate` drops a call. */
async function goHome(page: Page) {
  await back(page)
  await expectRoute(page, 'index')
  await page.clock.fastForward(1000)
}

test('each section’s presses lead where they say', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  for (const [name, route] of [
    [/五天数学思维体验课/, 'advanceClass'],
    [/今日未学习/, 'advanceClass2'],
    [/^\d\d:\d\d .*人在学$/, 'videoContent'],
    ['热门同步视频，查看更多', 'smallClass'],
    ['高频易错题，查看更多', 'newWrongNote'],
    [/人正在学 巧算大本营/, 'advanceClass2'],
    [/三年级数学思维课/, 'advanceClass1'],
    [/次观看 连加与连减/, 'advanceClass2'],
    ['趣味奥数课程，查看更多', 'coursePackList'],
  ] as const) {
    await button(page, name).first().click()
    await expectRoute(page, route)
    await show(page, 'index')
    await page.clock.fastForward(1000)
  }
  await expect(page.getByText('送你一份数学学习礼包')).toBeVisible()
  await button(page, '免费领取').click()
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.phone)))
    .toContain('pages/customerService/customerService')
})

test('the ranking’s page draws the list, opens a question and is initialised again after it', async ({
  page,
  enter,
  sandbox,
}) => {
  const question_id = wrongRankingOf(5)[0]?.question_id
  const name = `It's 1\\2 </script>`
  sandbox.bend({
    path: 'wrong/wrong_rank_list',
    body: { wrong_rank_list: [{ question_id, name, nums: 9 }] },
  })
  await enter()
  await heading(page, '每日一句').scrollIntoViewIfNeeded()
  await expect
    .poll(() => eventsOf(page, 'homepage_content_EXPOSURE'))
    .toContainEqual(expect.objectContaining({ content_type: '同步题目', content_id: question_id }))

  const card = hosted(page, 'wrongRankList').getByText(name)
  await card.evaluate((element) => element.setAttribute('data-old', ''))
  await card.click()
  await expect(hosted(page, 'wrongNote').locator('.ask')).toHaveText(wrongRankingOf(5)[0]?.name ?? '')
  await hosted(page, 'wrongNote').locator('body').evaluate('back()')
  await expectRoute(page, 'index')
  await expect(card).not.toHaveAttribute('data-old')
})

test('a child picks its free lesson once, and the offer goes when its time is up', async ({ page, enter, sandbox }) => {
  await page.clock.install()
  sandbox.bend({ path: 'py/course/rank/entrance', body: {} })
  sandbox.bend({ path: 'py/course/new/user/choose', delay: 300 })
  await enter()
  await button(page, '几何').dblclick()
  await expect(page.getByRole('dialog').getByText('观察物体')).toBeVisible()
  expect(requestCount(sandbox, 'POST py/course/new/user/choose/video')).toBe(1)
  await button(page, '马上学习').click()
  await expect(page.getByText(/本知识点限时解锁中/)).toBeVisible()
  await goHome(page)

  await expect(button(page, /观察物体.*立即学习/)).toBeVisible()
  sandbox.setAhead(DAY)
  await page.clock.fastForward(DAY)
  await expect(heading(page, '新人福利')).toHaveCount(0)
  // The trial course lasts for the day, and stands until the next day's has come.
  await expect(trialCard(page)).toHaveCount(1)
})

for (const [offer, path, others, result] of [
  ['free lesson', 'py/course/new/user/choose', 'py/course/rank/entrance', /观察物体.*立即学习/],
  ['race', 'py/course/rank/choose', 'py/course/new/user/video', /奋斗学酥 0\/100/],
] as const) {
  test(`a choice for the ${offer} that is answered late opens nothing over another tab`, async ({
    page,
    enter,
    sandbox,
  }) => {
    sandbox.bend({ path: others, body: {} })
    await enter()
    const answered = page.waitForResponse((response) => response.url().includes(path))
    // Both presses in one turn of the script thread, so that no response comes between them.
    const userTab = await tab(page, '我的').elementHandle()
    await button(page, '几何').evaluate((card: HTMLElement, other) => {
      card.click()
      ;(other as HTMLElement | null)?.click()
    }, userTab)
    await expect(tab(page, '我的')).toHaveAttribute('aria-selected', 'true')
    await answered
    await openTab(page, '首页')
    await expect(button(page, result)).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expectRoute(page, 'index')
  })
}

test('a child joins the race after a failed attempt, and sees its rank', async ({ page, enter, sandbox }) => {
  sandbox.bend({ path: 'py/course/new/user/video', body: {} })
  sandbox.bend({ path: 'py/course/rank/choose', status: 400, msg: '报名的人太多了', times: 1 })
  await enter()
  await button(page, '运算').click()
  await expect(page.getByText('报名的人太多了')).toBeVisible()
  await button(page, '运算').click()
  await expect(hosted(page, 'aoshuRanking').getByText('计算 · 2～4年级 · 6节课')).toBeVisible()
  await hosted(page, 'aoshuRanking').getByRole('button', { name: '返回' }).click()

  await expect(button(page, /奋斗学酥 0\/100/)).toBeVisible()
  await button(page, /点击这里查看赛程/).click()
  await expect(button(page, /点击这里查看赛程/)).toHaveCount(0)
  await button(page, /今日学习 连加与连减/).click()
  await expectRoute(page, 'advanceClass2')
})

test('the guide points at the trial card, and shows only once', async ({ page, enter, sandbox, baseURL }) => {
  sandbox.bend({ path: 'py/course/guide_doc', body: { doc_1: `${baseURL}/app/guide-1.png` } })
  sandbox.bend({ path: 'py/course/coopen_banner', body: {} })
  await enter()
  const guide = page.getByRole('dialog')
  await expect(trialCard(guide)).toBeInViewport({ ratio: 1 })
  await page.mouse.click(5, 5)
  await trialCard(guide).click()
  await expectRoute(page, 'advanceClass')

  sandbox.bend({ path: 'py/course/pop_up_banner', delay: 500, body: { image_url: `${baseURL}/app/guide-1.png` } })
  await page.reload()
  await expect(button(page, '查看活动')).toBeVisible()
  await expect(button(page, '跳过')).toHaveCount(0)
})

test('a pop-up waits behind another screen, and its target opens although its params are broken', async ({
  page,
  enter,
  sandbox,
  baseURL,
}) => {
  await page.clock.install()
  const image_url = `${baseURL}/app/popup-family-type1.png`
  const body = { title: '活动', act_type: 2, touch_condition: 3, image_url, page_url: 'unitlist', param: '[1' }
  sandbox.bend({ path: 'py/course/pop_up_banner', body })
  await enter()
  await expect(button(page, '查看活动')).toBeVisible()
  await show(page, 'unitList')
  await expect(button(page, '查看活动')).toHaveCount(0)
  await goHome(page)

  await button(page, '查看活动').click()
  await expectRoute(page, 'unitListNew')
  await goHome(page)
  await openTab(page, '首页')
  await expect(button(page, '查看活动')).toHaveCount(0)
  expect(await eventsOf(page, 'homepage_MODALSHOW')).toMatchObject([{ modal_name: '活动' }, { modal_name: '活动' }])
})
