import { phone } from './phone'

async function request(permission: keyof typeof phone.permissions) {
  phone.askedPermissions.push(permission)
  return phone.permissions[permission] === 'granted'
}

export const requestStoragePermission = () => request('storage')
export const requestCameraPermission = () => request('camera')
