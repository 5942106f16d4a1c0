// Phones use the .native file. This one is not named .web because the sandbox loads the settings in plain Node too.

/** The origin that served the app; undefined where none did. */
export const servingOrigin = () => (globalThis as { location?: { origin: string } }).location?.origin
