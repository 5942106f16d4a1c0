import { hostModule } from './hostModule'
import { os } from './os'

type AppChannel = { getAppChannel: () => Promise<string | null> }

/** The distribution channel of this build. */
export async function getChannel() {
  if (os === 'ios') return 'ios'
  return (await hostModule<AppChannel>('AppChannel')?.getAppChannel?.()) ?? ''
}
