import { hostModule } from './hostModule'
import { os } from './os'

type ZhugeioExt = { init: () => Promise<unknown>; getModel: () => Promise<string | null> }

const extension = () => hostModule<ZhugeioExt>('ZhugeioExt')

/** The start waits for this, so it completes whatever the extension does. */
export async function zhugeInt() {
  try {
    if (os === 'android') await extension()?.init?.()
  } catch {}
  return true
}

/** The model of an iPhone; elsewhere empty. */
export async function getModel() {
  try {
    return (os === 'ios' && (await extension()?.getModel?.())) || ''
  } catch {
    return ''
  }
}
