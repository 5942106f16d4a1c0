import type { MedalLevel } from '@/components/level-medal'
import { outcomes } from '../MarkIcon'

/** The title between 《 and 》, or else the whole name. */
export const unitNameIn = (name: string) => /《([^》]*)/.exec(name)?.[1] ?? name

/** Leaves room in the title for what follows the name. */
export const shortened = (name: string) => (name.length > 8 ? `${name.slice(0, 7)}…` : name)

export const outcomeOf = (mark: number) =>
  mark === 0 ? outcomes.right : mark === 1 ? outcomes.wrong : outcomes.skipped

export const gradeOf = (level: string): MedalLevel =>
  (['S', 'A+', 'A', 'A-'] as const).find((known) => known === level) ?? 'B'
