import { omit } from 'es-toolkit/object/omit'
import { type RequestOptions, useFreshQuery } from '@/core/api/useRequest'
import { starBalance } from '@/core/user/stars'
import { needs } from './arrivals'
import { homeEntries } from './requests'

type Entry = { query: Parameters<typeof useFreshQuery>[0]; options: RequestOptions }

/** The page itself keeps the modules fresh, and the header the sign-in's gift. */
const entries: Record<string, Entry> = {
  ...omit(homeEntries, ['modules', 'gift']),
  stars: { query: starBalance, options: { onFocus: true } },
}

/** What the sections show. The child waits for these, so they are requested again sooner than the others. */
const shown: (string | undefined)[] = ['banners', 'shortcuts', ...Object.values(needs)]

/**
 * Keeps the home's data true while the home is open. Each entry has a component of its own, so that a request renders
 * neither the home nor its sections.
 */
export const FreshData = () =>
  Object.entries(entries).map(([name, entry]) => (
    <Fresh key={name} {...entry} firstWait={shown.includes(name) ? 2000 : undefined} />
  ))

function Fresh({ query, options, firstWait }: Entry & Pick<RequestOptions, 'firstWait'>) {
  useFreshQuery(query, { ...options, firstWait })
  return null
}
