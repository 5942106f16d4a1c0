import { Linking } from 'react-native'

/** Opens a URL outside the app, in the browser or an app store. */
export const openAddress = (address: string): Promise<unknown> => Linking.openURL(address)
