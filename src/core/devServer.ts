import { hostModule } from '@/platform/hostModule'

type SourceCode = { getConstants: () => { scriptURL?: string } }

/** Whether a development server handed out the script, in development mode. */
export const __isDev__ = () =>
  hostModule<SourceCode>('SourceCode')?.getConstants?.().scriptURL?.includes('dev=true') ?? false
