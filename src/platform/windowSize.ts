import { useWindowDimensions } from 'react-native'
import { useSafeAreaFrame } from 'react-native-safe-area-context'
import { os } from './os'

/**
 * On an iPhone, React Native may go on telling the size from before a turn, so there it is what the system has laid out. On
 * Android, a keyboard may shrink that.
 */
export const useWindowSize = os === 'ios' ? useSafeAreaFrame : useWindowDimensions
