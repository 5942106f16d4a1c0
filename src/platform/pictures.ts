import { Image } from 'expo-image'

/** Loads a picture into the cache, so that it is there when it is shown. */
export const preloadPicture = (url: string) => {
  Image.prefetch(url).catch(() => {})
}
