import { Image } from 'expo-image'

export const preloadPicture = (url: string) => {
  Image.prefetch(url).catch(() => {})
}
