import type { Sensors } from '../sensors'

/** A fake of the Sensors SDK. It logs each call under the name of the app's wrapper function. */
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
