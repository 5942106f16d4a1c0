import { hostModule } from './hostModule'
import { os } from './os'

type ZhugeioExt = { init: () => Promise<unknown>; getModel: () => Promise<string | null> }

const extension = () => hostModule<ZhugeioExt>('ZhugeioExt')

/** Never rejects, because the boot sequence awaits it. */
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
