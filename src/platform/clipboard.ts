import * as Clipboard from 'expo-clipboard'

/** Rejects if the clipboard is unavailable. */
export async function readClipboard() {
  return Clipboard.getStringAsync()
}

/** Resolves to whether the text was copied. */
export async function writeClipboard(text: string) {
  try {
    return await Clipboard.setStringAsync(text)
  } catch {
    return false
  }
}
