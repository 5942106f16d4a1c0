export const systemAlert = (title: string, message: string) => window.alert(`${title}\n\n${message}`)
