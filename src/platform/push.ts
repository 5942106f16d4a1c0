import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** Where a notification leads. */
export type PushPayload = {
  /** A root tab, a route or a web address. */
  page?: string
  /** URLs to open in the system browser: "Online" for a notification tapped on iOS, "Offline" for a pending one. */
  openURLOnline?: string
  openURLOffline?: string
}

type Push = {
  bindAlias: (alias: string) => Promise<unknown>
  unbindAlias: () => Promise<unknown>
  takePending: () => Promise<PushPayload | null>
}

const service = () => hostModule<Push>('Push')

/** Subscribes this phone to the pushes of the account with this alias. */
export async function bindAlias(alias: string) {
  await service()?.bindAlias?.(alias)
}

/** Pushes for the account that was bound last no longer come to this phone. */
export async function unbindAlias() {
  await service()?.unbindAlias?.()
}

/** The notification that launched the app. The service returns it only once. */
export const takePendingPush = async () => (await service()?.takePending?.()) ?? undefined

const listenTo = (event: string) => (listener: (payload: PushPayload) => void) => onHostEvent('Push', event, listener)

export const onPushTap = listenTo('onPushTap')
/** Fires when a notification or message arrives, before any tap. */
export const onPushArrival = listenTo('onPushArrival')
