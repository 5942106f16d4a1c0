import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { type ImagePickerOptions, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker'

export type PhotoSource = 'camera' | 'album'

/** `uri` is local to this device. */
export type Photo = { uri: string; base64: string }

const options: ImagePickerOptions = { mediaTypes: ['images'], allowsEditing: true, aspect: [1, 1] }

/** A square JPEG of at most `maxSide` pixels, or undefined when the user cancels. */
export async function pickSquarePhoto(source: PhotoSource, maxSide: number): Promise<Photo | undefined> {
  const { assets } = await (source === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options))
  const picked = assets?.[0]
  if (!picked) return undefined

  // A browser has no crop screen, and the one on iOS may be a few pixels off square.
  const { width, height } = picked
  const side = Math.min(width, height)
  const [originX, originY] = [Math.floor((width - side) / 2), Math.floor((height - side) / 2)]
  const image = await ImageManipulator.manipulate(picked.uri)
    .crop({ originX, originY, width: side, height: side })
    .resize({ width: Math.min(side, maxSide) })
    .renderAsync()
  const { uri, base64 } = await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.8, base64: true })
  return base64 ? { uri, base64 } : undefined
}
