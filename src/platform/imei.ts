import { hostModule } from './hostModule'

type Imei = { getImei: () => Promise<string | string[] | null> }

/** The device's IMEI; the first one on a dual-SIM phone. */
export async function getImei() {
  const answer = await hostModule<Imei>('IMEI')?.getImei?.()
  return (Array.isArray(answer) ? answer[0] : answer) ?? ''
}
