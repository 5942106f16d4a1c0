/*
 * Checks that the app starts and shows at least one button.
 */
import { expect, test } from './app'

test('the app comes up and draws its first screen', async ({ page, open }) => {
  await open()
  await expect(page.getByRole('button').first()).toBeVisible()
})
