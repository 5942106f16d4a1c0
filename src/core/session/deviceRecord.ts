import { getChannel } from '@/platform/channel'
import { deviceInfoApp, getDeviceModel, getIpAddress, getUserAgent } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { os } from '@/platform/os'

/** The device description that every login request sends as `behavior`. */
export async function deviceRecord(devIdentifier?: string) {
  const channel = await getChannel()
  const [ua, ip, dev_identifier] = await Promise.all([getUserAgent(), getIpAddress(), devIdentifier ?? getDeviceId()])
  return {
    os: os === 'ios' ? 1 : 0,
    ua,
    ip,
    model: getDeviceModel(),
    app_version: deviceInfoApp._version(),
    dev_identifier,
    channel: channel || 'default',
  }
}
