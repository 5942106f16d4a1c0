/*
 * Draws one of two outcomes of a practice set as a white icon on a coloured fill, with a label for
 * screen readers because no text is visible.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert'
import CircleCheck from 'lucide-react-native/icons/circle-check'
import { View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'

/**
 * The keys are also the type of `kind`, so an entry added here becomes a valid prop value.
 */
const MARKS = {
  complete: { Icon: CircleCheck, fill: '#12B85F', label: '已完成' },
  warning: { Icon: CircleAlert, fill: '#ff5252', label: '有错题' },
}

/** The status icon of a practice set. `size` is in design units. */
export function ExerciseMark({ kind, size }: { kind: keyof typeof MARKS; size: number }) {
  const { Icon, fill, label } = MARKS[kind]
  return (
    <View role="img" aria-label={label}>
      <LineIcon of={Icon} size={size} color={colors.white} fill={fill} />
    </View>
  )
}
