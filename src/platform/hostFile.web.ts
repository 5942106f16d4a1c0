/** The browser gets the app host's files from the server of the app itself. */
export const hostFile = (name: string) => `/host/${name}`
