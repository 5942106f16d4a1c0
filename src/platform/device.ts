import { deviceFacts } from './deviceFacts'
import { os } from './os'

/** @public */
export const deviceInfoApp = {
  _version: () => deviceFacts.version,
  _brand: () => deviceFacts.brand,
  _systemName: () => (os === 'ios' ? 'iOS' : 'Android'),
  _systemVersion: () => deviceFacts.systemVersion,
  _isTablet: () => deviceFacts.isTablet,
}

export const getDeviceModel = () => deviceFacts.model
/** The web view's user agent; on Android, the system's. */
export const getUserAgent = () => deviceFacts.getUserAgent()
export const getIpAddress = () => deviceFacts.getIpAddress()

/** The tablet maker's own devices, which log in by their device id. */
export const isDovrel = () => /DOVRL|dovrl/.test(deviceInfoApp._brand())
