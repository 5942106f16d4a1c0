import { pickBy } from 'es-toolkit/object/pickBy'
import { isEqual } from 'es-toolkit/predicate/isEqual'
import { changeHome, clearHome, type HomeState, store, useAppSelector } from '@/core/store'

export const homeState = () => store.getState().home

/** Skips undefined and equal values, so that a reload re-renders only the sections whose data has changed. */
export function updateHome(values: Partial<HomeState>) {
  const current = homeState()
  const changes = pickBy(values, (value, field) => value !== undefined && !isEqual(value, current[field]))
  if (Object.keys(changes).length > 0) store.dispatch(changeHome(changes))
}

export function resetHome() {
  store.dispatch(clearHome())
}

export const useHome = <Field extends keyof HomeState>(field: Field) => useAppSelector(({ home }) => home[field])
