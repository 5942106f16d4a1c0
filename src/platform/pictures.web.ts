/** Loads a picture into the cache, so that it is there when it is shown. */
export function preloadPicture(url: string) {
  new window.Image().src = url
}
