const unsafe = /[<\u2028\u2029]/g

/** Serialises a value as a JavaScript literal that is safe to embed in any script, an inline one too. */
export const scriptText = (value: unknown) =>
  JSON.stringify(value).replace(unsafe, (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`)
