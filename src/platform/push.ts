import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** Where a notification leads. */
export type PushPayload = {
  /** A root tab, a route or a web address. */
  page?: string
  /** Web addresses for the phone's own browser: of a tapped notification on an iPhone, of a pending one. */
  openURLOnline?: string
  openURLOffline?: string
}

type Push = {
  bindAlias: (alias: string) => Promise<unknown>
  unbindAlias: () => Promise<unknown>
  takePending: () => Promise<PushPayload | null>
}

const service = () => hostModule<Push>('Push')

/** Pushes for the account that goes by this alias come to this phone. */
export async function bindAlias(alias: string) {
  await service()?.bindAlias?.(alias)
}

/** Pushes for the account that was bound last no longer come to this phone. */
export async function unbindAlias() {
  await service()?.unbindAlias?.()
}

/** The notification through which the app was opened from outside; the service gives it once. */
export const takePendingPush = async () => (await service()?.takePending?.()) ?? undefined

const listenTo = (event: string) => (listener: (payload: PushPayload) => void) => onHostEvent('Push', event, listener)

export const onPushTap = listenTo('onPushTap')
/** A notification or a message has come; nobody has tapped it yet. */
export const onPushArrival = listenTo('onPushArrival')
