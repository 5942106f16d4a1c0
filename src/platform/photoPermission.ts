import { requestCameraPermissionsAsync } from 'expo-image-picker'
import { PermissionsAndroid, type Rationale } from 'react-native'

/** Android only. True when granted. */
export const requestStoragePermission = async (rationale: Rationale) =>
  (await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE', rationale)) === 'granted'

/** True when granted. */
export const requestCameraPermission = async () => (await requestCameraPermissionsAsync()).granted
