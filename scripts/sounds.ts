import { writeFileSync } from 'node:fs'

/** Generates the result sounds, each a few notes of a synthesised bell. */
const RATE = 16000

type Note = [at: number, semitones: number, loudness?: number]

/** Seconds from the start; semitones above middle C. */
const SOUNDS: Record<string, Note[]> = {
  // A gentle dip and rise, meant to encourage another try.
  failed: [
    [0, 7],
    [0.17, 4],
    [0.38, 9, 0.8],
  ],
  succeed: [
    [0, 12],
    [0.1, 16],
    [0.2, 19],
    [0.32, 24],
  ],
  succeed1: [
    [0, 12],
    [0.1, 16],
    [0.2, 19],
    [0.32, 24],
    [0.32, 16, 0.6],
    [0.56, 21, 0.7],
    [0.68, 24],
    [0.8, 28],
    [0.8, 19, 0.6],
    [0.9, 31, 0.5],
  ],
}

/** One sample of a bell tone: short attack, long decay, and two overtones that fade sooner. */
const bell = (time: number, frequency: number) =>
  [
    [1, 1, 0.22],
    [3, 0.18, 0.08],
    [4.2, 0.07, 0.03],
  ].reduce(
    (sum, [overtone = 1, loudness = 1, ring = 1]) =>
      sum + loudness * Math.sin(2 * Math.PI * frequency * overtone * time) * Math.exp(-time / ring),
    0,
  ) * Math.min(1, time / 0.004)

function wave(notes: Note[]) {
  const length = Math.max(...notes.map(([at]) => at)) + 0.75
  return Array.from({ length: Math.round(length * RATE) }, (_, index) => {
    const time = index / RATE
    const sum = notes
      .filter(([at]) => at <= time)
      .reduce((all, [at, tone, loudness = 1]) => all + loudness * bell(time - at, 261.63 * 2 ** (tone / 12)), 0)
    // Soft-clip the peaks, and fade out over the last 150 ms.
    return 0.8 * Math.tanh(0.55 * sum) * Math.min(1, (length - time) / 0.15)
  })
}

function file(samples: number[]) {
  const data = Buffer.alloc(44 + samples.length * 2)
  data.write('RIFF')
  data.writeUInt32LE(data.length - 8, 4)
  data.write('WAVEfmt ', 8)
  data.writeUInt32LE(16, 16)
  data.writeUInt16LE(1, 20)
  data.writeUInt16LE(1, 22)
  data.writeUInt32LE(RATE, 24)
  data.writeUInt32LE(RATE * 2, 28)
  data.writeUInt16LE(2, 32)
  data.writeUInt16LE(16, 34)
  data.write('data', 36)
  data.writeUInt32LE(samples.length * 2, 40)
  samples.forEach((sample, index) => {
    data.writeInt16LE(Math.round(sample * 32767), 44 + index * 2)
  })
  return data
}

for (const [name, notes] of Object.entries(SOUNDS)) writeFileSync(`src/pages/assets/${name}.wav`, file(wave(notes)))
