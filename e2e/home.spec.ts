import { expect, test } from './app'

const section = (code: number, weight: number) => ({ code, name: `section ${code}`, weight })

test('every entry leads where it says', async ({ page, enter }) => {
  await enter()
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const top = () => page.evaluate(() => window.phone.screen())
})

test('scrolled down, the icon of the tab goes back to the top', async ({ page, enter, sandbox }) => {
  const modules = [1, 2, 1, 2, 1, 2].map((code, at) => section(code, 9 - at))
  sandbox.bend({ path: 'py/course/home/modules', body: { modules } })
  await enter()
})
