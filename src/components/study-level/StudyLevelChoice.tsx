/*
 * Draws three groups of pills from the state of `useStudyLevel` and reports each press back to its
 * `pick`. It keeps no state of its own, so the caller can read the same `level` to save it.
 */
import { Fragment } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { ChoiceGroup, type PillLook } from '@/components/ui/controls/ChoicePill'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { halves } from '@/core/learning/studyLevel'
import type { useStudyLevel } from './useStudyLevel'

type Props = { level: ReturnType<typeof useStudyLevel>; headingStyle: StyleProp<TextStyle>; pill?: PillLook }

/** Edition, grade and half-year, each under its heading. */
export function StudyLevelChoice({ level, headingStyle, pill }: Props) {
  const { choice, pick, editions, grades, isMissing, isLoading, loadAgain } = level
  // `as const` keeps the field names literal, so that `choice[field]` is typed. A press on grade 3
  // calls `pick({ grade: 3 })`, which leaves the other fields alone.
  const groups = [
    { label: '教材版本', options: editions, field: 'publisher' },
    { label: '所在年级', options: grades, field: 'grade' },
    { label: '当前学期', options: halves, field: 'half' },
  ] as const
  // The loading and retry row stands under the grades, but also serves editions that failed to
  // load.
  return (
    <>
      {groups.map(({ label, options, field }) => (
        <Fragment key={field}>
          <Text style={headingStyle}>{label}:</Text>
          <ChoiceGroup
            label={label}
            options={options}
            chosen={choice[field]}
            onChoose={({ value }) => pick({ [field]: value })}
            pill={pill}
          />
          {field === 'grade' && isMissing && <LoadRow isLoading={isLoading} onRetry={loadAgain} />}
        </Fragment>
      ))}
    </>
  )
}
