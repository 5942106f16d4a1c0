import { Text, View } from 'react-native'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { LessonGroup } from '../catalogue'
import { courseColors } from '../courseColors'
import { DatedLessonList } from '../DatedLessonList'
import { listMargins } from '../LessonRow'
import { SmallTitle } from './SmallTitle'

type Props = {
  show: boolean
  title: string
  today: string
  currentDay: string
  syllabusList: LessonGroup[]
  scheduleChange: (day: string) => void
  close: () => void
}

/** The whole course as a bottom sheet. A press on a lesson selects it. */
export const SyllabusModal = ({ show, title, scheduleChange, close, ...list }: Props) => (
  <ModalFrame isVisible={show} animateIn="fideTop" animateOut="fideBottom" onBackdropPress={close} style={s.frame}>
    <View style={s.sheet}>
      <Text role="heading" style={s.title}>
        {title}
      </Text>
      <CloseButton onPress={close} style={s.close} />
      <DatedLessonList
        {...list}
        showsLevel
        renderHeading={({ course_name, module_name }) => (
          <SmallTitle
            text={course_name}
            module={module_name}
            style={[listMargins, s.heading]}
            textStyle={s.groupName}
          />
        )}
        onSelect={(day) => {
          scheduleChange(day)
          close()
        }}
        contentStyle={s.list}
      />
    </View>
  </ModalFrame>
)

const s = sheet({
  frame: { justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    height: '72%',
    borderTopLeftRadius: 48,
    borderTopRightRadius: 48,
    backgroundColor: colors.white,
  },
  title: { fontSize: 32, lineHeight: 108, fontWeight: 'bold', color: courseColors.ink, textAlign: 'center' },
  close: { position: 'absolute', top: 8, right: 16, padding: 24 },
  heading: { marginTop: 24, marginBottom: 8 },
  groupName: { fontSize: 34 },
  list: { paddingBottom: 120 },
})
