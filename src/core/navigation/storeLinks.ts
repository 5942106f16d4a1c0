import { settings } from '@/core/settings'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { storeOfBrand } from '@/platform/storeKey'

/** The app's page in each app store. @public */
export const urlSchemes = {
  xiaomi: 'mimarket://details?id=com.zornelapp',
  huawei: 'appmarket://details?id=com.zornelapp',
  oppo: 'oppomarket://details?packagename=com.zornelapp',
  vivo: 'vivomarket://details?id=com.zornelapp',
  apple: settings.appStorePage,
}

/** A web page from which anybody can get the app. */
export const downloadPage = `${settings.tencentStoreOrigin}/o/simple.jsp?pkgname=com.zornelapp`

const pages = {
  HUAWEI: urlSchemes.huawei,
  Xiaomi: urlSchemes.xiaomi,
  OPPO: urlSchemes.oppo,
  VIVO: urlSchemes.vivo,
  QQ: downloadPage,
}

/** The app's page in this phone's app store. */
export const storePage = () => (os === 'ios' ? urlSchemes.apple : pages[storeOfBrand(deviceInfoApp._brand())])
