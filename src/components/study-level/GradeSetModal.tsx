/*
 * Lets the user set edition, grade and half-year in a sheet at the bottom of the screen and saves
 * them to the account. `useStudyLevel` holds the choice and the offered options,
 * `StudyLevelChoice` draws them and writes picks back, and the confirm button hands the finished
 * choice to `useLevelSave`. After a successful save that hook calls `confirm`, by which the caller
 * hides the sheet; after a failure it stays open with the picks in place.
 */
import { ScrollView, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { STUDENT, termOf } from '@/core/learning/studyLevel'
import { ToastCustom } from '@/core/ports/toast'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { StudyLevelChoice } from './StudyLevelChoice'
import { useLevelSave } from './useLevelSave'
import { useStudyLevel } from './useStudyLevel'

type Props = { show: boolean; close: () => void; confirm: () => void }

/** The sheet in which the user sets edition, grade and half-year. The caller hides it on `close` and `confirm`. */
export const GradeSetModal = (props: Props) => (
  <ModalFrame
    isVisible={props.show}
    animateIn="fideTop"
    animateOut="fideBottom"
    onBackdropPress={props.close}
    style={s.frame}
  >
    <GradeSheet {...props} />
  </ModalFrame>
)

/**
 * Shared by the confirm button and the round close button, which both refuse an incomplete choice.
 */
const askForChoice = () => ToastCustom('请设置年级、学期与版本信息', 2000)

function GradeSheet({ show, close, confirm }: Props) {
  const { txt2: color } = themeList[useAppSelector(selectThemeType)].valueGradePicker
  const { bottom } = useScreenInsets()
  const level = useStudyLevel()
  // The sheet can outlive its closing, so `show` goes along with the save: if the user closes and
  // reopens the sheet before the answer arrives, that answer doesn't close it again.
  const { run, isBusy } = useLevelSave(confirm, show)
  const { publisher, grade, half } = level.choice

  // Sends the level only when its three parts are known, because grade and half-year travel as one
  // `term` and neither can be left out. Testing for falsy values is enough, as grades count from 1
  // and a half-year is 1 or 2. The role sent is `STUDENT`, whatever role the choice carries.
  const save = () => {
    if (!publisher || !grade || !half) return askForChoice()
    return run({ publisher, term: termOf(grade, half), role: STUDENT })
  }
  // The round close button appears only if this phone knows of an earlier choice, and it closes
  // the sheet only while the three fields are set. The bottom inset is added to the sheet's
  // padding, so that the confirm button stays clear of the system's bar.
  return (
    <>
      <View style={s.above}>
        <Text role="heading" style={s.heading}>
          选择你的年级
        </Text>
        {level.wasChosen && (
          <CloseButton
            color={colors.white}
            onPress={publisher && grade && half ? close : askForChoice}
            style={s.round}
          />
        )}
      </View>
      <View style={[s.sheet, { paddingBottom: bottom + scaleSize(40) }]}>
        <View style={s.titleRow}>
          <Text style={s.title}>选择学习进度</Text>
          <CloseButton label="取消" hitSlop={scaleSize(24)} onPress={close} />
        </View>
        <Text style={s.text}>根据您填写的学习进度，推荐合适的学习内容</Text>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.choice} style={s.scroll}>
          <StudyLevelChoice
            level={level}
            headingStyle={s.label}
            pill={{ style: s.pill, textStyle: [s.pillText, { color }], chosenStyle: s.chosen }}
          />
        </ScrollView>
        <PillButton text="确定" isBusy={isBusy} onPress={save} style={s.confirm} />
      </View>
    </>
  )
}

/**
 * `flexShrink` on the sheet lets it give way on a low screen, where the options then scroll
 * between title and confirm button. `flexGrow: 0` stops the scroll view from taking spare height,
 * so with few options the sheet is only as high as its content.
 */
const s = sheet({
  frame: { justifyContent: 'flex-end' },
  above: {
    width: '100%',
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 32,
    paddingHorizontal: SIDE_SPACE,
  },
  heading: { fontSize: 40, fontWeight: 'bold', color: colors.white },
  round: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderRadius: 40,
    borderColor: colors.white,
  },
  sheet: {
    width: '100%',
    flexShrink: 1,
    paddingTop: 40,
    paddingHorizontal: SIDE_SPACE,
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
    backgroundColor: colors.white,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 36, lineHeight: 52, fontWeight: 'bold', color: colors.text },
  text: { marginTop: 8, fontSize: 26, lineHeight: 38, color: colors.textSecondary },
  scroll: { flexGrow: 0 },
  choice: { gap: 24, paddingVertical: 24 },
  label: { marginTop: 8, fontSize: 30, lineHeight: 44, fontWeight: 'bold', color: colors.text },
  pill: { width: 200, height: 60, backgroundColor: '#F7F7F7' },
  pillText: { fontSize: 24 },
  chosen: { backgroundColor: '#0090FF' },
  confirm: { width: 650, height: 90, alignSelf: 'center', marginTop: hd(16, 24) },
})
