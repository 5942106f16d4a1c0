import { memberLogin } from '../sandbox'
import { back, button, expect, show, test } from './app'
import { handIn, member } from './practise'

test('a page leads to the units, of which three are open to everybody', async ({ page, enter, sandbox, baseURL }) => {
  await enter()
  await show(page, 'courseAdvView', { webUrl: `${baseURL}/learn` })
  await page.frameLocator('iframe[title*="learn"]').getByRole('button', { name: '同步练习' }).click()
  await expect(page).toHaveTitle('unitList')
  await button(page, '第4单元 乘与除 未解锁').click()
  await button(page, '暂不解锁').click()
  await button(page, '第3单元 加与减').click()
  await expect(page).toHaveTitle('knowledgeMap')

  sandbox.bend(member)
  await page.reload()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await show(page, 'unitList')
  await button(page, '第4单元 乘与除').click()
  await expect(page).toHaveTitle('knowledgeMap')
})

test('a finished practice shows in both lists, and can be redone or reviewed', async ({ page, enter }) => {
  await enter()
  await show(page, 'unitList')
  const firstUnit = button(page, /^第1单元/).locator('..')
  await expect(firstUnit).toContainText('0/4')
  await show(page, 'unitListNew')
  const point = button(page, /^乘加混合运算/)
  await handIn(page, () => point.click())
  await back(page)
  await expect(point).toContainText('分数: ')
  await expect(page.getByText('上次做的')).toBeVisible()

  await point.click()
  await button(page, '查看报告').click()
  await expect(page).toHaveTitle('unitPractiseReport')
  await back(page)
  await point.click()
  await button(page, '重新挑战').click()
  await expect(page).toHaveTitle('webContent')
  await back(page)
  await back(page)
  await expect(page).toHaveTitle('unitList')
  await expect(firstUnit).toContainText('1/4')
  await expect(page.getByText('练到这了')).toBeVisible()
})

test('the banner leads to the point that was practised last', async ({ page, enter, sandbox }) => {
  const last = (unit: number) => ({ q_num: `5-${unit}-1`, knowledge_name: '末尾有0的乘法' })
  const path = 'user/specified_semester_latest_practice_record'
  sandbox.bend({ path, body: last(99), times: 1 })
  sandbox.bend({ path, body: last(6) })
  await enter()
  await show(page, 'unitListNew')
  await button(page, /星光值/)
    .last()
    .click()
  const tab = page.getByRole('tab', { selected: true }).last()
  await button(page, '定位到上次学习').click()
  await expect(tab).toContainText('第一单元')
  await back(page)

  await show(page, 'unitListNew')
  await button(page, '定位到上次学习').click()
  await expect(tab).toContainText('第六单元')
  const point = button(page, /^末尾有0的乘法/)
  await expect(point).toBeInViewport({ ratio: 1 })
  // For members only: it leads to the pay centre.
  await point.click()
  await expect(page).toHaveTitle('payCenter')
})

test('chapters stay expanded, and their videos stay open under the player', async ({ page, enter }) => {
  await enter()
  await show(page, 'unitListNew')
  const chapter = page.getByRole('group', { name: '小熊购物' })
  await chapter.getByRole('button', { name: '展开' }).click()
  await back(page)
  await show(page, 'unitListNew')
  await expect(chapter.getByRole('button', { name: '收起' })).toBeVisible()
  await expect(button(page, /^乘减混合运算/)).toBeInViewport({ ratio: 1 })

  await chapter.getByRole('button', { name: '视频' }).click()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('button', { name: '乘加混合运算' }).click()
  await expect(page).toHaveTitle('videoContent')
  await back(page)
  await sheet.getByRole('button', { name: '关闭' }).click()
  await expect(sheet).toBeHidden()
})

test('a list that failed to load offers retry and back', async ({ page, enter, sandbox }) => {
  const path = 'ai/semester/zsd/videos'
  sandbox.bend({ path, status: 500, times: 1 })
  sandbox.bend({ path, body: { data: { units: [] } }, times: 1 })
  await enter()
  await show(page, 'unitListNew')
  await button(page, '刷新').click()
  await expect.poll(() => sandbox.requests().filter((one) => one.endsWith(path)).length).toBe(2)
  await button(page, '刷新').click()
  await expect(button(page, /^乘加混合运算/)).toBeVisible()

  await page.route(`**/${path}**`, () => {})
  await button(page, '返回').last().click()
  await show(page, 'unitListNew')
  await expect(page.getByRole('progressbar', { name: '加载中' })).toBeVisible()
  await button(page, '返回').last().click()
  await expect(page).toHaveTitle('index')
})

test('nobody is asked to pay before the server has told whether they are a member', async ({
  page,
  enter,
  sandbox,
}) => {
  sandbox.bend({ path: 'vip/user_vip_info', status: 500 })
  await enter('', memberLogin)
  await show(page, 'unitListNew')
  const locked = button(page, /^除法和加减的混合运算/)
  await locked.click()
  await expect(page.getByText('正在确认会员信息，请稍后再试')).toBeVisible()
  await expect(page).toHaveTitle('unitListNew')
  sandbox.unbend()
  // The first press may only ask the server again.
  await expect(async () => {
    if ((await page.title()) !== 'webContent') await locked.click({ timeout: 1000 })
    await expect(page).toHaveTitle('webContent', { timeout: 1000 })
  }).toPass()
  await back(page)
  await expect(locked.getByText('VIP')).toHaveCount(0)
})
