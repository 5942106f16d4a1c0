import { hostModule } from './hostModule'

/** Opens the system's installer, which asks the user and checks who signed the package. */
export const installApk = (path: string) =>
  hostModule<{ install: (path: string) => void }>('InstallApk')?.install?.(path)
