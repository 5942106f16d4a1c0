import { create } from 'qrcode'
import { encode } from '../src/animations/generator/png'

const MODULE = 6
const QUIET_ZONE = 2

/** The QR code of a text, as a Base64 PNG. */
export function qrCodeOf(text: string) {
  const { modules } = create(text, { errorCorrectionLevel: 'L' })
  const side = (modules.size + 2 * QUIET_ZONE) * MODULE
  const moduleAt = (pixel: number) => Math.floor(pixel / MODULE) - QUIET_ZONE
  const pixels = Array.from({ length: side * side }).flatMap((_, at) => {
    const [row, column] = [moduleAt(Math.floor(at / side)), moduleAt(at % side)]
    const isInside = Math.min(row, column) >= 0 && Math.max(row, column) < modules.size
    return isInside && modules.get(row, column) ? [0, 0, 0, 255] : [255, 255, 255, 255]
  })
  return encode(pixels, { w: side, h: side, svg: '', colours: 2 }).toString('base64')
}
