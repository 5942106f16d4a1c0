import { getChannel } from './channel'
import { isDovrel } from './device'

const STORES = [
  ['HUAWEI', /HUAWEI|HONOR/],
  ['Xiaomi', /Redmi|Xiaomi/],
  ['OPPO', /OPPO/],
  ['VIVO', /VIVO|vivo/],
] as const

/** The app store that a maker puts on its phones; Tencent's serves all others. */
export const storeOfBrand = (brand: string) => STORES.find(([, names]) => names.test(brand))?.[0] ?? 'QQ'

/** The store that serves this device, as the version table names it. */
export async function getNowSystemName(brand: string) {
  const channel = await getChannel()
  return channel === 'dovrel' || isDovrel() ? 'dovrel' : storeOfBrand(brand)
}
