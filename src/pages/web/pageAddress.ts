import { mapValues } from 'es-toolkit/object'
import { webFrontBaseURLList } from '@/core/api/http'
import { BUILD_ENV } from '@/core/settings'

export const isTestBuild = BUILD_ENV === 'dev' || BUILD_ENV === 'test'

export const frontSite = webFrontBaseURLList[isTestBuild ? 'test' : 'product']

/** Who asks, as addresses name it. */
export type Visitor = { phone: string; userId: string; appVersion: string; hasWeChat: boolean }

/** Values stand as they are, and a missing one as "undefined": the pages read them so. */
export const query = (fields: Record<string, unknown>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')

/** The same for a query that is not encoded as a whole: what could end a value or add a key is escaped. */
export const escapedQuery = (fields: Record<string, unknown>) =>
  query(mapValues(fields, (value) => String(value).replace(/[%&#+]/g, encodeURIComponent)))
