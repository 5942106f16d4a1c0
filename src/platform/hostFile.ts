import { os } from './os'

/** The address of a file that the app host ships. An iPhone looks a bare name up among the app's resources. */
export const hostFile = (name: string) => (os === 'ios' ? name : `file:///android_asset/${name}`)
