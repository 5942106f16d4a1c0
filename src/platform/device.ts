import { deviceFacts } from './deviceFacts'
import { os } from './os'

export const deviceInfoApp = {
  _version: () => deviceFacts.version,
  _brand: () => deviceFacts.brand,
  _systemName: () => (os === 'ios' ? 'iOS' : 'Android'),
  _systemVersion: () => deviceFacts.systemVersion,
  _isTablet: () => deviceFacts.isTablet,
}

export const getDeviceModel = () => deviceFacts.model
/** Of the system's web view; on Android of the system itself. */
export const getUserAgent = () => deviceFacts.getUserAgent()
export const getIpAddress = () => deviceFacts.getIpAddress()

/** The tablet maker's own devices, which log in by their device id. */
export const isDovrel = () => /DOVRL|dovrl/.test(deviceInfoApp._brand())
