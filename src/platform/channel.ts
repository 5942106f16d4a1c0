import { hostModule } from './hostModule'
import { os } from './os'

type AppChannel = { getAppChannel: () => Promise<string | null> }

/** Where this build was handed out. */
export async function getChannel() {
  if (os === 'ios') return 'ios'
  return (await hostModule<AppChannel>('AppChannel')?.getAppChannel?.()) ?? ''
}
