import { Image } from 'expo-image'
import { scaleSize } from '@/core/style/scaling'
import rays from './rays.svg'

/** Rays of light, centred across their parent. Both lengths are in design units; `centre` counts from its top. */
export function Glow({ size, centre }: { size: number; centre: number }) {
  const side = scaleSize(size)
  const top = scaleSize(centre) - side / 2
  return (
    <Image
      source={rays}
      pointerEvents="none"
      style={{ position: 'absolute', top, alignSelf: 'center', width: side, height: side }}
    />
  )
}
