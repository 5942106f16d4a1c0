import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/api/cache'
import { changeHome, clearHome, type HomeState, store, useAppSelector } from '@/core/store'
import { homeEntries } from './requests'

type Entries = typeof homeEntries
type DataOf<Name extends keyof Entries> = NonNullable<Awaited<ReturnType<Entries[Name]['query']['queryFn']>>>

/** What the server has said last. Undefined before its first response, and where it has nothing. */
export const homeData = <Name extends keyof Entries>(name: Name) =>
  (queryClient.getQueryData(homeEntries[name].query.queryKey) ?? undefined) as DataOf<Name> | undefined

/** The same for components. A reload renders only those whose data has changed. `FreshData` does the reloading. */
export const useHomeData = <Name extends keyof Entries>(name: Name) =>
  (useQuery<unknown>({ ...homeEntries[name].query, enabled: false }, queryClient).data ?? undefined) as
    | DataOf<Name>
    | undefined

/** What the user does on the home. */
export const homeState = () => store.getState().home

export function updateHome(changes: Partial<HomeState>) {
  store.dispatch(changeHome(changes))
}

export function resetHome() {
  store.dispatch(clearHome())
}

export const useHome = <Field extends keyof HomeState>(field: Field) => useAppSelector(({ home }) => home[field])
