import type { Sensors } from '../sensors'

/** The Sensors SDK of the app host. It tells each call under the name that the app has for it. */
export function playSensors(tell: (...call: [name: string, ...given: unknown[]]) => void): Sensors {
  const taken =
    (name: string) =>
    async (...given: unknown[]) =>
      tell(name, ...given)
  return {
    init: taken('sensorsInit'),
    install: taken('sensorsAppInstall'),
    track: taken('sensorsTrack'),
    startTimer: taken('sensorsTrackStart'),
    endTimer: taken('sensorsTrackEnd'),
    login: taken('sensorsIdentify'),
    setProfile: taken('profileSet'),
    setSuperProperties: taken('sensorsSetEvebtParams'),
  }
}
