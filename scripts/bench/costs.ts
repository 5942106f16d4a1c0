/*
 * Puts timers on `window.costs` that each return the mean milliseconds of one run. Keys and tokens
 * are obtained before the clock starts, so only the repeated work counts. The signed and the plain
 * request use the same path, which makes their figures comparable.
 */
import '@/platform/random'
import { get } from '@/core/api/http'
import { computeTimestamp, fetchPublicKey, fetchTempToken } from '@/core/session/logins'
import { loadAesKey, secretValues } from '@/core/session/secrets'
import { sign, signedText } from '@/core/session/signing'

const PATH = 'home/banners'

async function msOfEach(times: number, work: () => unknown) {
  const start = performance.now()
  // Each run is awaited before the next, so requests never overlap.
  for (let time = 0; time < times; time++) await work()
  return (performance.now() - start) / times
}

/** Micro-benchmarks of the work done for every request. The bench calls them through `window.costs`. */
const costs = {
  async sign() {
    await loadAesKey()
    return msOfEach(500, () => sign(signedText({ course_id: 24, type: 1 }, {}, Date.now()), secretValues.aesKey))
  },
  async signedRequest() {
    await Promise.all([computeTimestamp(), fetchPublicKey()])
    // Requested only once the timestamp and the public key have arrived.
    await fetchTempToken()
    return msOfEach(50, () => get(PATH))
  },
  plainRequest: () => msOfEach(50, async () => (await fetch(`/api/v3/${PATH}`)).json()),
}

declare global {
  interface Window {
    costs: typeof costs
  }
}
window.costs = costs
