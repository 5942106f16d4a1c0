import { Linking } from 'react-native'

/** Hands an address to the phone: a web page to its browser, a store's page to that store. */
export const openAddress = (address: string): Promise<unknown> => Linking.openURL(address)
