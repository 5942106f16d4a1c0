import { TurboModuleRegistry } from 'react-native'

type SourceCode = { getConstants: () => { scriptURL?: string | null } }

/** The origin of the development server that served the script; undefined for a script in the app's own files. */
export const servingOrigin = () =>
  /^https?:\/\/[^/?#]+/.exec(TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL ?? '')?.[0]
