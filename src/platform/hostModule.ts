import { NativeModules } from 'react-native'

/** A native module of the app host, or undefined where this host has none. */
export function hostModule<Module extends object>(name: string): Partial<Module> | undefined {
  return NativeModules[name] ?? undefined
}
