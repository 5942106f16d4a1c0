import { startApp } from '../../src/testing/startApp'
import { createSandbox, demoLogin } from '..'

test('who starts the app again after a login gets the open-screen banner, once, and its picture is there', async () => {
  const sandbox = createSandbox()
  const app = startApp(sandbox)
  await app.boot()
  await app.login(demoLogin.phone, demoLogin.code)
  const { courseCatalogueApi }: typeof import('@/core/api') = require('@/core/api')
  const ask = async () => (await courseCatalogueApi.getOpenBanner({ app_version: '7.8.1', os: 0 })).image_url

  const pictures = [await ask(), await ask(), await ask()]
  expect(pictures).toEqual([undefined, expect.any(String), undefined])
  const { status } = await sandbox.fetch(new Request(pictures[1] as string))
  expect(status).toBe(200)
})
