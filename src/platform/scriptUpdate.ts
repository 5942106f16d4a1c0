import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** The result of an update check. Pass it unchanged to `download`. */
export type ScriptPackage = {
  /** The installed native build is too old for hot updates. */
  expired?: boolean
  upToDate?: boolean
  /** JSON text that was written when the update was published. */
  metaInfo?: string
}

type Received = { received: number; total: number }

export type ScriptUpdate = {
  /** This is the first start of an update that was just applied. */
  isFirstTime: boolean
  /** The last update failed, and the version before it is back. */
  isRolledBack: boolean
  check: (appKey: string) => Promise<ScriptPackage>
  /** Resolves to the new version's hash. */
  download: (update: ScriptPackage) => Promise<string>
  /** Restarts the app. */
  switchNow: (hash: string) => void
  /** Applies the update at the next launch. */
  switchLater: (hash: string) => void
  markSuccess: () => void
}

const service = () => hostModule<ScriptUpdate>('ScriptUpdate')

export const isFirstTime = () => service()?.isFirstTime ?? false
export const isRolledBack = () => service()?.isRolledBack ?? false
export const markSuccess = () => service()?.markSuccess?.()
export const checkUpdate = async (appKey: string) => service()?.check?.(appKey)
export const switchNow = (hash: string) => service()?.switchNow?.(hash)
export const switchLater = (hash: string) => service()?.switchLater?.(hash)

export async function downloadUpdate(update: ScriptPackage, onProgress: (progress: Received) => void) {
  const stopListening = onHostEvent('ScriptUpdate', 'onScriptUpdateProgress', onProgress)
  try {
    return (await service()?.download?.(update)) ?? ''
  } finally {
    stopListening()
  }
}
