import { hostModule } from './hostModule'

type Imei = { getImei: () => Promise<string | string[] | null> }

/** A phone with two SIM cards has two: the first one counts. */
export async function getImei() {
  const answer = await hostModule<Imei>('IMEI')?.getImei?.()
  return (Array.isArray(answer) ? answer[0] : answer) ?? ''
}
