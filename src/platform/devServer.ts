import { hostModule } from '@/platform/hostModule'

type SourceCode = { getConstants: () => { scriptURL?: string } }

/** Whether the bundle was loaded from a dev server in development mode. */
export const __isDev__ = () =>
  hostModule<SourceCode>('SourceCode')?.getConstants?.().scriptURL?.includes('dev=true') ?? false
