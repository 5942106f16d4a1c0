import { soundOf } from '@/platform/sound'
import failed from '../assets/failed.wav'
import succeed from '../assets/succeed.wav'
import succeed1 from '../assets/succeed1.wav'

const sounds = { failed: soundOf(failed), succeed: soundOf(succeed), succeed1: soundOf(succeed1) }

/** Plays the sound for a result of 0 to 100. NaN (no result) plays nothing. */
export function ResultSound(result: number) {
  if (result <= 30) sounds.failed()
  else if (result < 100) sounds.succeed()
  else if (result === 100) sounds.succeed1()
}
