/** A browser has no secure store. This uses localStorage with its own prefix, and is meant for sandbox tokens only. */
const name = (key: string) => `secure/${key}`

export async function getItemAsync(key: string) {
  return localStorage.getItem(name(key))
}

export async function setItemAsync(key: string, value: string) {
  localStorage.setItem(name(key), value)
}

export async function deleteItemAsync(key: string) {
  localStorage.removeItem(name(key))
}
