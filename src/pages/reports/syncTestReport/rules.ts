import { outcomes } from '../MarkIcon'

/** The title between 《 and 》, or else the whole name. */
export const unitNameIn = (name: string) => /《([^》]*)/.exec(name)?.[1] ?? name

export const outcomeOf = (mark: number) =>
  mark === 0 ? outcomes.right : mark === 1 ? outcomes.wrong : outcomes.skipped

export const gradeOf = (level: string) => (['S', 'A+', 'A', 'A-'].includes(level) ? level : 'B')
