import bolt from '@lobehub/fluent-emoji-3d/assets/26a1.webp'
import { Image } from 'expo-image'
import { scaleSize } from '@/core/style/scaling'

/** `size` is in design units. */
export const ExperienceIcon = ({ size }: { size: number }) => (
  <Image source={bolt} style={{ width: scaleSize(size), height: scaleSize(size) }} />
)
