/*
 * Builds a slice from its initial values, so that setters, selectors and action types need no
 * writing out. `fields` keeps one table of changes keyed by action type; action creators emit
 * those types, and the reducer looks them up and merges the result. The mapped types repeat the
 * run-time naming and are joined to it by casts, so both must change together.
 */
import type { Action } from '@reduxjs/toolkit'
import { pick } from 'es-toolkit/object/pick'

/**
 * With `never` as payload, a change that takes any payload type fits the table.
 */
type Change<State, Payload = never> = (state: State, payload: Payload) => Partial<State>
type Changes<State> = Record<string, Change<State>>

type SetterOf<Field> = Field extends string ? `set${Capitalize<Field>}` : never

type Dispatched<Payload> = Action<string> & { payload: Payload }
/**
 * The tuple stops `never` from distributing. A change without a payload parameter infers
 * `unknown`, so `setLogin()` takes no argument while `setUserAvatar(url)` does.
 */
type Maker<Payload> = [Payload] extends [never]
  ? () => Dispatched<undefined>
  : unknown extends Payload
    ? () => Dispatched<undefined>
    : (payload: Payload) => Dispatched<Payload>

type Actions<State, More> = {
  [Field in keyof State as SetterOf<Field>]: (payload: State[Field]) => Dispatched<State[Field]>
} & {
  [Name in keyof More]: More[Name] extends (state: never, payload: infer Payload) => unknown ? Maker<Payload> : never
}

type Selectors<Name extends string, State> = {
  [Field in keyof State as Field extends string ? `select${Capitalize<Field>}` : never]: (
    root: Record<Name, State>,
  ) => State[Field]
}

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/**
 * Creates a slice from its fields: `isInstall` gets the action `setIsInstall` and the selector `selectIsInstall`.
 * `more` defines further actions, each as a function that returns the changed fields.
 */
export function fields<Name extends string, State extends object, More extends Changes<State> = Record<never, never>>(
  name: Name,
  initial: State,
  more: More = {} as More,
) {
  const changes: Record<string, Change<State>> = {}
  const actions: Record<string, (payload?: unknown) => Dispatched<unknown>> = {}
  const selectors: Record<string, (root: Record<Name, State>) => unknown> = {}

  const add = (action: string, change: Change<State>) => {
    const type = `${name}/${action}`
    changes[type] = change
    actions[action] = (payload) => ({ type, payload })
  }
  for (const field of Object.keys(initial) as (keyof State & string)[]) {
    add(`set${capital(field)}`, (_, payload) => ({ [field]: payload }) as unknown as Partial<State>)
    selectors[`select${capital(field)}`] = (root) => root[name][field]
  }
  // Runs after the setters, so an entry with a setter's name replaces it.
  for (const [action, change] of Object.entries(more)) add(action, change)

  const reducer = (state: State | undefined, action: Action<string>): State => {
    const change = changes[action.type]
    // An unknown action returns the same object, so subscribers see no change.
    if (!state || !change) return state ?? initial
    // The merge is shallow: a change to a nested object must spread its old contents itself.
    return { ...state, ...change(state, (action as Dispatched<never>).payload) }
  }

  return {
    reducer,
    actions: actions as unknown as Actions<State, More>,
    selectors: selectors as unknown as Selectors<Name, State>,
  }
}

/** Dispatched at each login and log-out. */
export const forgetAccount = () => ({ type: 'forgetAccount' })

/** Makes `forgetAccount` put these fields of a slice back to their initial values. */
export function perAccount<State extends object>(
  reducer: (state: State | undefined, action: Action<string>) => State,
  accountFields: readonly (keyof State)[],
) {
  // An undefined state makes the reducer return its initial state, whatever the action.
  const initial = pick(reducer(undefined, forgetAccount()), accountFields)
  return (state: State | undefined, action: Action<string>): State =>
    state && action.type === forgetAccount().type ? { ...state, ...initial } : reducer(state, action)
}
