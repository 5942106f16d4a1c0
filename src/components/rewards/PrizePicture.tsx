import type { ImageProps } from 'expo-image'
import { ServerImage } from '@/components/ui/ServerImage'
import { scaleSize } from '@/core/style/scaling'

type Props = Pick<ImageProps, 'style' | 'onLoad'> & {
  url: string | undefined
  /** In design units. */
  size: number
}

/** The server's picture of a good or a prize. Without an address it keeps its place. */
export const PrizePicture = ({ url, size, style, onLoad }: Props) => (
  <ServerImage
    source={url}
    contentFit="contain"
    onLoad={onLoad}
    style={[{ width: scaleSize(size), height: scaleSize(size) }, style]}
  />
)
