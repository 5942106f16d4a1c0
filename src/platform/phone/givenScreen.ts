const [width, height] = (new URLSearchParams(location.search).get('screen') ?? '').split('x').map(Number)

/**
 * `?screen=1280x800`: the device's screen as it is held at the start. The browser's window is then the app's as it is: no
 * phone is drawn around the app, and, as on tablets of today, nothing turns it for the app.
 */
export const givenScreen = width && height ? { width, height } : undefined
