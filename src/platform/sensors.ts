import { hostModule } from './hostModule'

type Properties = Record<string, unknown>

/** The arguments of each SDK operation. */
type Given = {
  init: [config: { address: string; isLogging: boolean; automatic: ('appStart' | 'appEnd')[] }]
  install: [name: string, properties: Properties]
  track: [name: string, properties: Properties]
  startTimer: [name: string]
  endTimer: [name: string, properties: Properties]
  login: [userId: string]
  setProfile: [profile: Properties]
  /** Properties attached to every later event. */
  setSuperProperties: [properties: Properties]
}
export type Sensors = { [Operation in keyof Given]: (...given: Given[Operation]) => Promise<unknown> }

/** Calls the Sensors SDK. A missing operation or an error is ignored. */
export async function sensors<Operation extends keyof Given>(operation: Operation, ...given: Given[Operation]) {
  try {
    await hostModule<Sensors>('Sensors')?.[operation]?.(...given)
  } catch {}
}
