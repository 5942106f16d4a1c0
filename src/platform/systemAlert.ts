import { Alert } from 'react-native'

/** The system's own alert, with its own button. */
export const systemAlert = (title: string, message: string) => Alert.alert(title, message)
