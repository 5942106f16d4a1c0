/** A response's record. A response without one counts as failed, so that it can be requested again. */
export function dataOf<Data>({ data }: { data?: Data }) {
  if (!data) throw new Error('The response has no data')
  return data
}
