import { get } from './endpoint'

export const appConfigApi = {
  /** True while a version is under review in the App Store. */
  getIosVerify: (app_version: string) => get('vip/ios/verify')<{ flag: boolean }>({ app_version, dontNeedAuth: true }),
  getAppUnifyConfig: get('home/app_unify_config')<Record<string, unknown>>,
}
