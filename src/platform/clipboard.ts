import { hostModule } from './hostModule'

type Clipboard = { getString: () => Promise<string>; setString: (text: string) => void }

const service = () => hostModule<Clipboard>('Clipboard')

/** Rejects if the clipboard is unavailable. */
export async function readClipboard() {
  const text = await service()?.getString?.()
  if (text === undefined) throw new Error('no clipboard')
  return text
}

export const writeClipboard = (text: string) => service()?.setString?.(text)
