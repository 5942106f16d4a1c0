import { hostModule } from './hostModule'

/** Android can give an app the places of the status bar and the key bar too. */
export const changeViewFull = (isFull: boolean) =>
  hostModule<{ changeViewFull: (isFull: boolean) => void }>('AppViewFull')?.changeViewFull?.(isFull)
