import type { SyncChapter, SyncUnit } from '@/core/api'
import { unitNameList } from '../tree'

const REVIEW = '总复习'

/** This list labels a unit by its `index`, or by the place that the caller gives instead. */
export const learnLabel = (unit?: SyncUnit, place = unit?.index ?? 0) =>
  unit?.name === REVIEW ? REVIEW : (unitNameList[place] ?? '')

/** A heading is left out where it would only repeat the title of the chapter's one part. */
export const chapterHeading = ({ name, parts }: SyncChapter) => (parts.length === 1 && !parts[0]?.name ? '' : name)
