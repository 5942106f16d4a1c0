import { ToastAndroid } from 'react-native'

/** Android's own short toast: it also stays while the app closes. */
export const systemToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT)
