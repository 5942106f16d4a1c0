/*
 * Exercises the two notebooks of wrong answers in a browser, against a sandbox server whose
 * replies a test can bend into failures. A test first hands in a paper with a known number of
 * mistakes, then opens a notebook and reads its counts, lists and tabs. The number handed in has
 * to return as the count on the card. Two tables run the same body over both notebooks, with the
 * host route, the parameters and the way of leaving that differ between them. The remaining tests
 * cover paging, the members' prompt and what a screen shows when requests fail.
 */
import type { Page } from '@playwright/test'
import { memberLogin } from '../sandbox'
import { syncId } from '../sandbox/content/syncPlan'
import { back, button, expect, expectRoute, hosted, show, tab, test, topRoute } from './app'
import { answer, handInAll, press, pressFor, questionsAsked } from './practise'

/** Drags a finger from a height of the screen by so many points. */
async function drag(page: Page, from: number, by: number) {
  // Playwright's touchscreen offers only a tap, so the drag is sent as raw touch events over the
  // DevTools protocol, which ties these tests to Chromium.
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 180, y }] })
  await touch('touchStart', from)
  // The path is cut into eight equal moves, because a single jump would give the page just one
  // move event to follow. From 560 by -160, the finger passes 540, 520 and so on down to 400. A
  // negative `by` moves it up.
  for (let step = 1; step <= 8; step++) await touch('touchMove', from + (by * step) / 8)
  // The protocol wants an empty list of points when the finger is lifted.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

const practice = { zsd: '乘加混合运算', grade: 3, updown: 1, publisher: 1, unitid: 1, practisetype: 0 }

// Each row is one notebook with the host screen that fills it. `other` is the notebook that must
// stay empty.
for (const { notebook, host, params, action, leave, other } of [
  {
    notebook: 'wrongNote',
    host: 'webContent',
    params: practice,
    action: '查看',
    leave: (page: Page) => button(page, '返回').last().click(),
    other: 'newWrongNote',
  },
  {
    notebook: 'newWrongNote',
    host: 'webContentVideo',
    params: { do_type: 1001, name_id: syncId(1, 5, 1, 1) },
    action: '去攻克',
    leave: (page: Page) => press(page, '攻克啦'),
    other: 'wrongNote',
  },
]) {
  test(`a wrong answer lands in ${notebook} alone, and is conquered there`, async ({ page, enter }) => {
    await enter('', memberLogin)
    // The last argument is the number of mistakes to hand in. The question comes back so that it
    // can be answered correctly further down.
    const [mistake] = await handInAll(page, () => show(page, host, params), 1)
    await expect(button(page, '第1题，答错了')).toBeVisible()
    // The other notebook is looked at while the mistake is fresh. Once it had been conquered, an
    // empty list there would prove less.
    await show(page, other)
    await expect(page.getByText('空空如也哦')).toBeVisible()
    await show(page, notebook)
    await expect(button(page, '遗留错题1道')).toBeVisible()

    await pressFor(page, action, host)
    // The check is for the type, as an array element may be undefined. Without a mistake nothing
    // is answered, and the next expectation fails.
    if (mistake) await answer(page, mistake)
    await expect(hosted(page).getByText('答对啦！')).toBeVisible()
    await leave(page)
    await expect(button(page, '遗留错题0道')).toBeVisible()
    await button(page, '已攻克1道').click()
    await expect(tab(page, '已攻克')).toHaveAttribute('aria-selected', 'true')
    // The conquered question has to be listed exactly once under this tab.
    await expect(button(page, '查看')).toHaveCount(1)
  })
}

test('the sheet follows the finger, pages on after a failure, and forgets its month on return', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  await handInAll(page, () => show(page, 'webContentVideo', { do_type: 2004, name_id: syncId(1, 5, 0, 1) }), 12)
  await expectRoute(page, 'newUnitTextReport')
  // The listener is attached before the notebook opens, or the request for page 0 would be missed.
  const pagesAsked: (string | null)[] = []
  page.on('request', (request) => {
    if (request.url().includes('wrong_list_new')) pagesAsked.push(new URL(request.url()).searchParams.get('page_index'))
  })
  await show(page, 'newWrongNote')
  const card = button(page, '遗留错题12道')
  // A trial click waits until the card is visible, still and uncovered, but doesn't press it. The
  // drag then starts on a settled screen.
  await card.click({ trial: true })
  await drag(page, 560, -160)
  await expect(card).toBeHidden()

  // Only one request fails, so the next try for the same page gets through.
  sandbox.bend({ path: 'wrong/wrong_list_new', status: 500, times: 1 })
  // The block is repeated until row 012 exists. The first round meets the failure and gives up
  // after a second, and the second round asks again. The click is dispatched directly, so the
  // button needn't be in view.
  await expect(async () => {
    await button(page, '上拉加载更多').dispatchEvent('click')
    await expect(page.getByText('012', { exact: true })).toBeAttached({ timeout: 1000 })
  }).toPass()
  // Page 1 appears twice: a failed page is asked for again and not skipped.
  expect(pagesAsked).toEqual(['0', '1', '1'])

  await drag(page, 300, 150)
  await expect(card).toBeVisible()
  await card.click()
  await back(page)
  await expect(card).toBeVisible()

  await button(page, '选择日期').click()
  await button(page, '确认').click()
  // The label has to be a year and a two-digit month, such as 2024年05月, before the test leaves the
  // screen.
  await expect(button(page, /^\d{4}年\d\d月$/)).toBeVisible()
  await tab(page, '全部').click()
  await show(page, 'mockTest')
  await back(page)
  // The month is gone after the return, but the chosen tab is kept.
  await expect(button(page, '日期选择')).toBeVisible()
  await expect(tab(page, '全部')).toHaveAttribute('aria-selected', 'true')
})

for (const { notebook, host, test: paper, leave } of [
  {
    notebook: 'wrongNote',
    host: 'webContent',
    test: (unitid: number) => ({ test: true, evaluate_id: 1006, unitid }),
    leave: back,
  },
  {
    notebook: 'newWrongNote',
    host: 'webContentVideo',
    test: (unit: number) => ({ do_type: 2004, name_id: syncId(1, 5, unit) }),
    leave: (page: Page) => press(page, '攻克啦'),
  },
]) {
  test(`after a conquered mistake ${notebook} shows the place where it was`, async ({ page, enter }) => {
    await enter('', memberLogin)
    // Two papers with 10 mistakes each make the 20 on the card, more than the first page shows.
    for (const unit of [1, 3]) {
      await handInAll(page, () => show(page, host, paper(unit)), 10)
      // The next paper waits until this one's host is no longer on top, so that the two rounds
      // don't overlap.
      await expect.poll(() => topRoute(page)).not.toBe(host)
    }
    await show(page, notebook)
    await tab(page, '全部').click()
    await button(page, '遗留错题20道').click({ trial: true })
    await drag(page, 560, -200)
    await expect(async () => {
      await button(page, '上拉加载更多').dispatchEvent('click')
      await expect(page.getByText('012', { exact: true })).toBeAttached({ timeout: 1000 })
    }).toPass()
    const row = page.getByText('015', { exact: true })
    for (const next of [page.getByText('012', { exact: true }), row]) await next.scrollIntoViewIfNeeded()
    // The box is measured against the viewport, so it changes if the list scrolls or a row above
    // it changes its height.
    const before = await row.boundingBox()

    // Listening starts before the press that loads the question. Only the result is awaited
    // afterwards.
    const asked = questionsAsked(page)
    // This finds the first button after the row's text in document order.
    await row.locator('xpath=following::button[1]').click()
    const [mistake] = await asked
    if (mistake) await answer(page, mistake)
    await expect(hosted(page).getByText('答对啦！')).toBeVisible()
    await leave(page)
    await expectRoute(page, notebook)
    await expect(row.locator('xpath=../..').getByRole('img', { name: '已攻克' })).toBeVisible()
    // The screen may still be sliding in.
    await expect.poll(() => row.boundingBox()).toEqual(before)
  })
}

test('the older notebook is for members: its prompt leaves it', async ({ page, enter }) => {
  await enter()
  // This login is not the member's one that the other tests of this notebook use.
  await show(page, 'wrongNote')
  await expect(button(page, '暂不解锁')).toBeVisible()
  await expect(page.getByText('网络开小差了')).toHaveCount(0)
  await button(page, '暂不解锁').click()
  await expectRoute(page, 'index')
})

test('a failure shows no count, and praises nobody', async ({ page, enter, sandbox }) => {
  await enter()
  sandbox.bend({ path: 'wrong/wrong_statistics_new', status: 500 })
  sandbox.bend({ path: 'vip/wrong_task', status: 500 })
  await show(page, 'newWrongNote')
  await expect(button(page, '刷新').last()).toBeVisible()
  // A count of zero elements also holds on a blank screen, so the retry button is awaited first.
  await expect(page.getByText(/0\s*道/)).toHaveCount(0)

  await show(page, 'wrongTestReport')
  await expect(button(page, '刷新').last()).toBeVisible()
  await expect(page.getByText(/错题任务完成|已处理/)).toHaveCount(0)
  sandbox.unbend()
  await button(page, '刷新').last().click()
  await expect(page.getByText('今天还没有处理错题')).toBeVisible()
})

test('one press repeats all that has failed on a screen', async ({ page, enter, sandbox }) => {
  await enter()
  // The shorter path covers the list and the statistics together, hence two retry buttons.
  sandbox.bend({ path: 'wrong/', status: 500 })
  await show(page, 'newWrongNote')
  await expect(button(page, '刷新')).toHaveCount(2)
  sandbox.unbend()
  await button(page, '刷新').last().click()
  await expect(button(page, '遗留错题0道')).toBeVisible()
  // Only the last button was pressed, yet both have to go.
  await expect(button(page, '刷新')).toHaveCount(0)
})
