import { hostModule } from './hostModule'
import { os } from './os'

/** "granted": the app may post notifications. Any other status: it may not. */
type Permission = { status: string }
type Notifications = {
  check: () => Promise<Permission>
  request: (kinds: ('alert' | 'sound')[]) => Promise<Permission>
  openSettings: () => Promise<unknown>
}

const service = () => hostModule<Notifications>('Notifications')

/** Reads the permission status without prompting the user. */
export const checkPushPermission = async (): Promise<Permission> =>
  (await service()?.check?.()) ?? { status: 'unavailable' }

/** Prompts the user on iOS; does nothing on Android. @public */
export async function requestPushPermission() {
  if (os === 'ios') return service()?.request?.(['alert', 'sound'])
}

/** Opens this app's page in the system settings. */
export const openSetting = async () => service()?.openSettings?.()
