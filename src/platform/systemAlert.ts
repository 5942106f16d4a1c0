import { Alert } from 'react-native'

export const systemAlert = (title: string, message: string) => Alert.alert(title, message)
