import { omit } from 'es-toolkit/object/omit'
import { type RequestOptions, useFreshQuery } from '@/core/api/useRequest'
import { starBalance } from '@/core/user/stars'
import { homeEntries } from './requests'

type Entry = { query: Parameters<typeof useFreshQuery>[0]; options: RequestOptions }

/** The page itself keeps the modules fresh, and the header the sign-in's gift. */
const entries: Record<string, Entry> = {
  ...omit(homeEntries, ['modules', 'gift']),
  stars: { query: starBalance, options: { onFocus: true } },
}

/**
 * Keeps the home's data true while the home is open. Each entry has a component of its own, so that a request renders
 * neither the home nor its sections.
 */
export const FreshData = () => Object.entries(entries).map(([name, entry]) => <Fresh key={name} {...entry} />)

function Fresh({ query, options }: Entry) {
  useFreshQuery(query, options)
  return null
}
