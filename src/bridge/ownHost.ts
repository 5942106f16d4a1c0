import { settings } from '@/core/settings'
import { originOf } from '@/core/utils/webAddress'

/** A host that a build leaves unset defaults to the sandbox, which is trusted only while no host is set. */
export function ownOriginsOf(given: typeof settings) {
  const sites = [...Object.values(given.questionOrigins), ...Object.values(given.frontOrigins), given.gameOrigin]
  const isReal = (origin: string) => origin !== given.sandboxOrigin
  const hasRealHosts = [...sites, ...Object.values(given.apiOrigins)].some(isReal)
  const trusted = [...(hasRealHosts ? sites.filter(isReal) : sites), ...given.moreOwnOrigins.split(',')]
  return [...new Set(trusted.flatMap((site) => originOf(site.trim()) ?? []))]
}

/** The app's own origins. Only their pages may relay API requests and read user data. */
export const ownOrigins = ownOriginsOf(settings)

export const isOwnHost = (address: string) => ownOrigins.some((origin) => origin === originOf(address))

/** The address for route params that name no page: the failure view shows at once. */
export const NOWHERE = 'about:blank'
