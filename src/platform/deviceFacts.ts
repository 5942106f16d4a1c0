import * as Application from 'expo-application'
import Constants from 'expo-constants'
import * as Device from 'expo-device'
import { getIpAddressAsync } from 'expo-network'

export const deviceFacts = {
  version: Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '',
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  systemVersion: Device.osVersion ?? '',
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  getUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
  getIpAddress: async () => (await getIpAddressAsync()) ?? '',
}
