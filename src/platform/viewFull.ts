import { hostModule } from './hostModule'

/** Android only: lets the app extend under the status bar and the navigation bar. */
export const changeViewFull = (isFull: boolean) =>
  hostModule<{ changeViewFull: (isFull: boolean) => void }>('AppViewFull')?.changeViewFull?.(isFull)
