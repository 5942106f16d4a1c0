/** A script that pages of other origins may neither run nor read. */
export type ScopedScript = { origins: readonly string[]; script: string }

/**
 * The script behind a check of the document's origin, because a view may show any document by the time it runs.
 * The check calls no function: a page could have replaced it.
 */
export function guarded({ origins, script }: ScopedScript) {
  const isInScope = origins.map((origin) => `location.origin === ${JSON.stringify(origin)}`).join(' || ')
  return `if (${isInScope || 'false'}) {\n${script}\n}\ntrue;`
}
