/*
 * Shows a single choice among grades, a pill that toggles by itself, and a load row with a retry.
 * Each has its own state here, and the controls only report presses.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { ChoiceGroup, ChoicePill } from '@/components/ui/controls/ChoicePill'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { gradeOptions } from '@/core/learning/studyLevel'
import { sheet } from '@/core/style/sheet'

export function Choices() {
  const [grade, setGrade] = useState(1)
  const [isMarked, setIsMarked] = useState(true)
  // A retry sets this to true, and it stays so until the section is mounted again.
  const [isLoading, setIsLoading] = useState(false)
  return (
    <View style={s.list}>
      <ChoiceGroup
        label="年级"
        options={gradeOptions([1, 2, 3, 4, 5])}
        chosen={grade}
        onChoose={({ value }) => setGrade(value)}
      />
      <ChoicePill text="图形与空间" isOneOfMany isChosen={isMarked} onPress={() => setIsMarked(!isMarked)} />
      <LoadRow isLoading={isLoading} onRetry={() => setIsLoading(true)} />
    </View>
  )
}

const s = sheet({ list: { gap: 24, padding: 32, backgroundColor: '#E4F3FF' } })
