const partsOf = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10) || 0)

/** Compares dotted versions part by part; a missing part counts as 0. */
export function isOlder(version: string, than: string) {
  const [parts, others] = [partsOf(version), partsOf(than)]
  const length = Math.max(parts.length, others.length)
  for (let at = 0; at < length; at++) {
    const difference = (parts[at] ?? 0) - (others[at] ?? 0)
    if (difference !== 0) return difference < 0
  }
  return false
}
