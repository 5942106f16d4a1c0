import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { scaleSize } from '@/core/style/scaling'

/** The sign of star points. `size` is in design units. */
export const StarIcon = ({ size = 32 }: { size?: number }) => (
  <Image source={star} style={{ width: scaleSize(size), height: scaleSize(size) }} />
)
