import { hostModule } from './hostModule'

type DeviceId = { getDeviceId: () => Promise<string | null> }

/** The id by which the app host knows this device; empty when it gives none. */
export async function getDeviceId() {
  try {
    return (await hostModule<DeviceId>('DeviceId')?.getDeviceId?.()) ?? ''
  } catch {
    return ''
  }
}
