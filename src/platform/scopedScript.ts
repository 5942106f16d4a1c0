/** A script that pages of other origins may neither run nor read. */
export type ScopedScript = { origins: readonly string[]; script: string }

/**
 * Wraps the script in an origin check, because the web view may have navigated elsewhere by the time it runs. The check
 * calls no function, since a page could have replaced it.
 */
export function guarded({ origins, script }: ScopedScript) {
  const isInScope = origins.map((origin) => `location.origin === ${JSON.stringify(origin)}`).join(' || ')
  return `if (${isInScope || 'false'}) {\n${script}\n}\ntrue;`
}
