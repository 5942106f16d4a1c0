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

/** A value that can't be read is sent as "", so that the report never fails a login. */
const orEmpty = async (query: () => Promise<string | undefined>) => (await query().catch(() => '')) ?? ''

async function askAdvertisingId() {
  await initSDK()
  return (await isSupport()) === true ? getOAID() : ''
}

/** Reports the active device, for statistics and advertising. Doesn't wait for the response. */
export async function equipmentReport() {
  const isIphone = os === 'ios'
  // Apps can't read the IMEI since Android 10.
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
