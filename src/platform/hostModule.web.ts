import { phone } from './phone'

/** In the browser, `phone.modules` holds fakes of the app host's native modules. */
export function hostModule<Module extends object>(name: string): Partial<Module> | undefined {
  return (phone.modules as Record<string, Partial<Module> | undefined>)[name]
}
