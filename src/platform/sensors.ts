import { hostModule } from './hostModule'

type Properties = Record<string, unknown>

/** What each operation of the SDK is given. */
type Given = {
  init: [config: { address: string; isLogging: boolean; automatic: ('appStart' | 'appEnd')[] }]
  install: [name: string, properties: Properties]
  track: [name: string, properties: Properties]
  startTimer: [name: string]
  endTimer: [name: string, properties: Properties]
  login: [userId: string]
  setProfile: [profile: Properties]
  /** Go along with every event from now on. */
  setSuperProperties: [properties: Properties]
}
export type Sensors = { [Operation in keyof Given]: (...given: Given[Operation]) => Promise<unknown> }

/** Hands a call to the Sensors SDK. Nobody waits for it, and what a host can't do is left out. */
export async function sensors<Operation extends keyof Given>(operation: Operation, ...given: Given[Operation]) {
  try {
    await hostModule<Sensors>('Sensors')?.[operation]?.(...given)
  } catch {}
}
