import * as http from '@/core/api/http'
import { get } from './endpoint'

export const appConfigApi = {
  /** True while a version is under review in the App Store. */
  getIosVerify: (app_version: string) =>
    http.get<{ flag: boolean }>('vip/ios/verify', { app_version, dontNeedAuth: true }),
  getAppUnifyConfig: get<Record<string, unknown>>('home/app_unify_config'),
}
