import { expect, test } from './app'

test('the nickname is changed, and each refusal says why', async ({ page, enter, sandbox }) => {
  await enter()
  await page.getByRole('tab', { name: '我的' }).click()
  await page.getByRole('button', { name: '修改昵称' }).click()
  const dialog = page.getByRole('dialog')
  const field = dialog.getByRole('textbox')
  const button = (name: string) => dialog.getByRole('button', { name, exact: true })
  const saves = () => sandbox.requests().filter((one) => one === 'PUT user/user_name_avatar').length
  await expect(field).toHaveValue('小狐狸')

  await button('清除').click()
  await button('确定').click()
  await expect(dialog.getByText('* 昵称不能为空哦！')).toBeVisible()
  // Letters of an unfinished IME composition count towards the limit.
  await field.pressSequentially('xiaoxiong')
  await expect(field).toHaveValue('xiaoxiong')
  await expect(dialog.getByText('* 昵称长度不能超过六位哦！')).toBeVisible()
  await button('确定').click()
  expect(saves()).toBe(0)

  // Pasted, and not an unfinished composition.
  await button('清除').click()
  await field.fill('一二三四五六七八')
  await expect(dialog.getByText('* 昵称长度不能超过六位哦！')).toBeVisible()
  await expect(field).toHaveValue('')

  await field.fill('小笨蛋')
  await expect(dialog.getByText('* 昵称长度不能超过六位哦！')).toHaveCount(0)
  await button('确定').click()
  await expect(dialog.getByText('不能含有敏感词汇')).toBeVisible()
  await expect(dialog.getByText('保存失败')).toBeVisible()
  await expect(dialog.getByText('保存失败')).toHaveCount(0)

  await field.fill('小熊')
  await button('确定').dblclick()
  await expect(dialog).toHaveCount(0)
  await expect(page.getByRole('heading', { name: '小熊' })).toBeVisible()
  expect(saves()).toBe(2)
})

test('the study level is changed in two steps, or left as it is', async ({ page, enter }) => {
  await enter()
  await page.getByRole('tab', { name: '我的' }).click()
  await page.getByRole('button', { name: '三年级 学生' }).click()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', { name: '三年级 学生' }).click()
  await page.getByRole('radio', { name: '家长' }).dblclick()
  await expect(page.getByRole('radio', { name: '三年级' })).toBeChecked()
  await page.getByRole('radio', { name: '四年级' }).click()
  await page.getByRole('radio', { name: '下册' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('修改成功')).toBeVisible()
  await expect(page.getByRole('button', { name: '四年级 家长' })).toBeVisible()
})
