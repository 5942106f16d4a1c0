/*
 * Gives a test a freshly loaded set of app modules, gathered into one object. Since boot is
 * returned rather than called, the caller decides when to run it.
 */
import type { Sandbox } from '../../sandbox'
import { connectSandbox } from './connectSandbox'

/**
 * Reloads the app's modules as at a launch, with every request routed to the sandbox. Stored data persists between
 * calls.
 */
export function startApp(sandbox: Sandbox) {
  // The requires must follow this reset: they then share one new registry, while objects from an
  // earlier call still belong to the old one.
  jest.resetModules()
  connectSandbox(sandbox)

  const { phone }: typeof import('@/platform/phone') = require('@/platform/phone')
  const { store }: typeof import('@/core/store') = require('@/core/store')
  const http: typeof import('@/core/api/http') = require('@/core/api/http')
  const secrets: typeof import('@/core/session/secrets') = require('@/core/session/secrets')
  const logins: typeof import('@/core/session/logins') = require('@/core/session/logins')
  const goLogin: typeof import('@/core/session/goLogin') = require('@/core/session/goLogin')
  const { setUserInfoAsync }: typeof import('@/core/user/userLoader') = require('@/core/user/userLoader')
  const { boot }: typeof import('@/shell/boot') = require('@/shell/boot')
  // A function rather than a value, so each call reads the store's current state.
  const user = () => store.getState().user
  return { phone, store, user, ...http, ...secrets, ...logins, ...goLogin, setUserInfoAsync, boot }
}
