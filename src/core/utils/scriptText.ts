const unsafe = /[<\u2028\u2029]/g

/** A value as it stands in a script, whatever it holds and wherever the script is written. */
export const scriptText = (value: unknown) =>
  JSON.stringify(value).replace(unsafe, (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`)
