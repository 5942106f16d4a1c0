import { phone } from './phone'

export type Os = 'android' | 'ios'

export const os: Os = phone.os
