import * as http from '@/core/api/http'

type None = Record<never, never>

/** The caller may leave the record out when none of its fields has to be there. */
type Given<Fields> = None extends Fields ? [fields?: Fields] : [fields: Fields]

/**
 * An endpoint is a line: `getBasicInfo: get<UserInfo>('home/basic_data')`.
 * The first type is the answer's body, the second the record of fields that the caller gives.
 * A field without a value is not sent.
 */
export const get =
  <Answer, Fields extends object = None>(path: string) =>
  (...[fields]: Given<Fields>) =>
    http.get<Answer>(path, fields)

export const post =
  <Answer, Fields extends object = None>(path: string) =>
  (...[fields]: Given<Fields>) =>
    http.post<Answer>(path, fields ?? {})

export const put =
  <Answer, Fields extends object = None>(path: string) =>
  (...[fields]: Given<Fields>) =>
    http.put<Answer>(path, fields ?? {})
