import { baseURLList, baseURLObj } from '@/core/session/client'
import { renewAesKey } from '@/core/session/secrets'
import type { Environment } from '@/core/settings'
import { storage } from '@/core/storage'
import { setEnv, store } from '@/core/store'

/** Points the running app at another environment's servers. Only test builds restore the choice at the next start. */
export async function switchEnvironment(env: Environment) {
  store.dispatch(setEnv(env))
  baseURLObj.baseURL = baseURLList[env]
  const saved = await Promise.all([
    storage.save({ key: 'env', data: env, expires: null }),
    storage.save({ key: 'baseUrl', data: baseURLList[env], expires: null }),
  ])
  if (saved.every(Boolean)) renewAesKey()
}
