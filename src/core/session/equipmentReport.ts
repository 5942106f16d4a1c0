import { settings } from '@/core/settings'
import { getOAID, initSDK, isSupport } from '@/platform/advertisingId'
import { deviceInfoApp, getDeviceModel, getIpAddress, getUserAgent } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { getImei } from '@/platform/imei'
import { os } from '@/platform/os'
import { storeOfBrand } from '@/platform/storeKey'
import { getModel } from '@/platform/zhuge'
import { post } from './client'

const AD_CHANNELS: Partial<Record<string, number>> = { OPPO: 1, VIVO: 3, Xiaomi: 4 }

/** What can't be had is sent as "": the report never stands in a login's way. */
const orEmpty = async (query: () => Promise<string | undefined>) => (await query().catch(() => '')) ?? ''

async function askAdvertisingId() {
  await initSDK()
  return (await isSupport()) === true ? getOAID() : ''
}

/** Tells the server which device is active, for counting and for its advertising. Waits for no answer. */
export async function equipmentReport() {
  const isIphone = os === 'ios'
  // Android 10 gives no app the IMEI.
  const hasImei = Number.parseInt(deviceInfoApp._systemVersion(), 10) < 10
  const imei = hasImei ? await orEmpty(getImei) : ''
  const model = isIphone ? await getModel() : getDeviceModel()
  const oaid = await orEmpty(askAdvertisingId)
  const [ua, ip, deviceid] = await Promise.all([getUserAgent, getIpAddress, getDeviceId].map(orEmpty))

  post('auth/activate/device', {
    imei,
    deviceid,
    oaid,
    idfa: '',
    ad_channel: AD_CHANNELS[storeOfBrand(deviceInfoApp._brand())] ?? (isIphone ? 2 : 0),
    app_version: deviceInfoApp._version(),
    os: isIphone ? 1 : 0,
    ua,
    ip,
    model,
    pkg: isIphone ? settings.iosBundleId : 'com.zornelapp',
  }).catch(() => {})
}
