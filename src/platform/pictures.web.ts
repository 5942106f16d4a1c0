export function preloadPicture(url: string) {
  new window.Image().src = url
}
