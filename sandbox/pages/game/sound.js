/** Tones as [frequency, begins after, lasts], times in seconds. */
const tunes = {
  tap: [[520, 0, 0.06]],
  beep: [[440, 0, 0.15]],
  go: [[880, 0, 0.35]],
  right: [
    [660, 0, 0.1],
    [880, 0.08, 0.1],
    [1175, 0.16, 0.2],
  ],
  wrong: [
    [233, 0, 0.16],
    [175, 0.14, 0.24],
  ],
  won: [
    [523, 0, 0.14],
    [659, 0.14, 0.14],
    [784, 0.28, 0.14],
    [1047, 0.42, 0.5],
  ],
  lost: [
    [523, 0, 0.2],
    [440, 0.2, 0.2],
    [523, 0.4, 0.4],
  ],
}
/**
 * One note per beat, with 0 for a rest. The bass plays on every fourth beat, so both repeat
 * together after 16 beats, about 3 seconds.
 */
const melody = [523, 0, 659, 784, 0, 659, 880, 784, 587, 0, 698, 880, 0, 784, 659, 587]
const bass = [131, 196, 147, 196]
const BEAT = 0.19

const sound = {
  /** `isAllowed` is controlled by the app, `isMuted` by the child. */
  isAllowed: false,
  isMuted: localStorage.getItem('race.muted') === 'true',
  context: undefined,
  beat: 0,
  band: undefined,

  get isOn() {
    return sound.isAllowed && !sound.isMuted
  },
  tone(frequency, start, length, volume = 0.16, type = 'triangle') {
    const { context } = sound
    const [oscillator, gain] = [context.createOscillator(), context.createGain()]
    oscillator.type = type
    oscillator.frequency.value = frequency
    gain.gain.setValueAtTime(volume, start)
    // An exponential ramp can't reach 0, so the tone fades to 0.001 before it stops.
    gain.gain.exponentialRampToValueAtTime(0.001, start + length)
    oscillator.connect(gain).connect(context.destination)
    oscillator.start(start)
    oscillator.stop(start + length)
  },
  play(name) {
    if (!sound.isOn) return
    sound.context ??= new AudioContext()
    for (const [frequency, after, length] of tunes[name]) {
      sound.tone(frequency, sound.context.currentTime + after, length)
    }
  },
  /** Starts the background music. Notes are scheduled slightly ahead of the audio clock. */
  startBand() {
    // Clearing the old timer first keeps two bands from playing at once.
    sound.stopBand()
    let next = 0
    sound.band = setInterval(() => {
      if (!sound.isOn) return
      sound.context ??= new AudioContext()
      const { currentTime } = sound.context
      // After a pause next lies in the past; moving it up to now avoids a burst of overdue notes.
      // Notes are laid out 0.3 seconds ahead while the timer fires every 0.1, so a slightly late
      // tick leaves no gap.
      next = Math.max(next, currentTime)
      for (; next < currentTime + 0.3; next += BEAT) {
        const note = melody[sound.beat % melody.length]
        if (note) sound.tone(note, next, 0.16, 0.035)
        if (sound.beat % 4 === 0) sound.tone(bass[(sound.beat / 4) % bass.length], next, 0.3, 0.08, 'sine')
        sound.beat++
      }
    }, 100)
  },
  // Notes already scheduled, about 0.3 seconds of them, still play.
  stopBand: () => clearInterval(sound.band),
}
