import type { Animation } from './document'
import * as fullScore from './fullScore'
import * as levelBackgrounds from './levelBackgrounds'
import * as lightBurst from './lightBurst'
import * as loader from './loader'
import * as medals from './medals'
import * as rankUps from './rankUp'
import { scoreAnimations } from './scores'

/** All documents, by the names of their files. */
export const animations: Record<string, Animation> = {
  ...lightBurst,
  ...loader,
  ...rankUps,
  ...fullScore,
  ...medals,
  ...levelBackgrounds,
  ...Object.fromEntries(scoreAnimations.map((animation, band) => [`scoreAnimation${band}`, animation])),
}
