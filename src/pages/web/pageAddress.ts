import { mapValues } from 'es-toolkit/object/mapValues'
import { webFrontBaseURLList } from '@/core/api/http'
import { isTestBuild } from '@/core/settings'

export const frontSite = webFrontBaseURLList[isTestBuild ? 'test' : 'product']

/** User fields that go into page URLs. */
export type Visitor = { phone: string; userId: string; appVersion: string; hasWeChat: boolean }

/** Values are not encoded, and a missing one becomes "undefined": the hosted pages expect that. */
export const query = (fields: Record<string, unknown>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')

/** The same for a query that is not encoded as a whole: what could end a value or add a key is escaped. */
export const escapedQuery = (fields: Record<string, unknown>) =>
  query(mapValues(fields, (value) => String(value).replace(/[%&#+]/g, encodeURIComponent)))
