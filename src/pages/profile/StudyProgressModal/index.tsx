/*
 * Shows a modal form with two steps, first the role and then the study level. The outer component
 * holds the step, because the backdrop and the frame inside share one back action. The picks
 * themselves live in useStudyLevel, so the role cards, the level pickers and the submit handler
 * all read the same choice. A press on submit checks that choice and reports it to analytics. It
 * then goes through useLevelSave for a logged-in user, or into local storage for a guest.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { StudyLevelChoice } from '@/components/study-level/StudyLevelChoice'
import { useLevelSave } from '@/components/study-level/useLevelSave'
import { useStudyLevel } from '@/components/study-level/useStudyLevel'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { StepsFrame } from '@/components/ui/layout/StepsFrame'
import { Mascot } from '@/components/ui/Mascot'
import { gradeName, rememberChoice, roleName, STUDENT, termOf } from '@/core/learning/studyLevel'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { storage } from '@/core/storage'
import { selectFirstOpenStatus, selectIsLogin, selectThemeType, useAppSelector } from '@/core/store'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { RoleCards } from './RoleCards'
import { Slide } from './Slide'

/**
 * onBcakdropPress is used on step 1 only. It then serves both the backdrop and the back action of
 * the frame inside, and without it step 1 has no back handler. For a guest, onSuccess is called
 * directly by the submit handler.
 */
type Props = { show: boolean; onSuccess: () => void; onBcakdropPress?: () => void }

/** Modal for choosing the role and study level. The caller closes it. */
export function StudyProgressModal({ show, onSuccess, onBcakdropPress }: Props) {
  // 1 is the role step and 2 the level step. The state belongs to this component, so it keeps its
  // value while show is false, for as long as the component stays mounted.
  const [step, setStep] = useState(1)
  const goBack = step === 2 ? () => setStep(1) : onBcakdropPress
  return (
    <ModalFrame isVisible={show} isPage onBackdropPress={goBack}>
      <StudyProgress step={step} onRoleChosen={() => setStep(2)} onBack={goBack} onSuccess={onSuccess} />
    </ModalFrame>
  )
}

/** Tracks the outcome of each load of the option lists, with the role selected when it started. */
function useLoadingEvent({ isLoading, failure, choice }: ReturnType<typeof useStudyLevel>) {
  // A ref keeps the role from the start of the load without causing a render, so a role picked
  // while the load runs doesn't change the event.
  const chooser = useRef<number>(undefined)
  useEffect(() => {
    // The effect runs when isLoading changes. On true it only notes the role, and on false it
    // sends the event. A noted role of 0 is reported as 学生, any other value as 家长.
    if (isLoading) {
      chooser.current = choice.role
      return
    }
    // Spreading an undefined failure adds nothing, so the event has the key for the reason only
    // after a failure. The failure's own message comes first, and messageOf is asked only when
    // that is empty.
    track('点击_学习进度弹窗_下一步', {
      身份: chooser.current === 0 ? '学生' : '家长',
      数据请求情况: failure ? '失败' : '成功',
      ...(failure && { 失败原因: failure.message || messageOf(failure, '') }),
    })
  }, [isLoading])
}

/**
 * onRoleChosen moves the form to step 2. onBack may be undefined on step 1, when the caller gave
 * no handler.
 */
type StepProps = { step: number; onRoleChosen: () => void; onBack?: () => void; onSuccess: () => void }

function StudyProgress({ step, onRoleChosen, onBack, onSuccess }: StepProps) {
  const isLogin = useAppSelector(selectIsLogin)
  const isFirstRun = useAppSelector(selectFirstOpenStatus)
  const themeType = useAppSelector(selectThemeType)
  const theme = themeList[themeType].valueGradePicker
  const level = useStudyLevel()
  const { bottom } = useScreenInsets()
  // A logged-in save gets onSuccess here, which is why submit doesn't call it on that path.
  const { run, isBusy } = useLevelSave(onSuccess)
  useLoadingEvent(level)

  const { role, publisher, grade, half } = level.choice
  // This only sets the button's colour. The grey button can still be pressed, and submit then
  // explains with a toast what is missing.
  const isComplete = Boolean(publisher && grade && half)

  const submit = () => {
    // Testing the three values directly also narrows their types, so that the code below can use
    // them as set. Zero counts as not set, just like undefined.
    if (!publisher || !grade || !half) return ToastCustom('请设置年级、学期与版本信息', 2000)
    track('点击_学习进度弹窗_提交', {
      来源: isFirstRun ? '首次启动APP' : '非首次启动APP',
      身份: roleName(role),
      版本: publisher === 1 ? '北师大' : '人教版',
      年级: gradeName(grade),
      上下册: half === 1 ? '上册' : '下册',
    })
    // The ?? replaces only a missing role. Role 0 is a real choice, and || would treat it as
    // missing.
    const chosen = { publisher, term: termOf(grade, half), role: role ?? STUDENT }
    if (isLogin) return run(chosen)
    onSuccess()
    rememberChoice()
    storage.save({ key: 'localPublisher', data: { ...chosen, study_unit_num: 1 }, expires: null })
  }

  const headingStyle = [s.heading, { color: theme.txt3 }]
  return (
    <StepsFrame themeType={themeType} onBack={onBack}>
      <View style={s.titleRow}>
        <Text role="heading" style={[s.title, { color: theme.txt1 }]}>
          选择学习进度1
        </Text>
        <Text style={[s.counter, { color: theme.txt2 }]}>{step}/2</Text>
      </View>
      <Text style={[s.subtitle, { color: theme.txt2 }]}>根据您填写的学习进度，推荐合适的学习内容</Text>

      <ScrollView
        showsVerticalScrollIndicator={false}
        style={[s.panel, theme.bg2 !== '' && { backgroundColor: theme.bg2 }]}
        contentContainerStyle={[s.steps, { paddingBottom: bottom }]}
      >
        <Slide step={step}>
          <View style={s.step}>
            <Text style={headingStyle}>您的身份是</Text>
            <RoleCards
              chosen={role}
              onChoose={(next) => {
                // One tap both stores the role and moves on, so step 1 needs no button of its own.
                // Tapping the same card again after going back works in the same way.
                level.pick({ role: next })
                onRoleChosen()
              }}
              color={theme.txt3}
              backgroundColor={theme.bg3}
            />
            <View style={s.scene}>
              <Mascot size={hd(320, 560)} />
            </View>
          </View>
          <View style={s.step}>
            <StudyLevelChoice
              level={level}
              headingStyle={headingStyle}
              pill={{ style: [s.pill, { backgroundColor: theme.bg3 }], textStyle: [s.bold, { color: theme.txt2 }] }}
            />
            <PillButton
              text="提交"
              color={isComplete ? undefined : '#CCCCCC'}
              isBusy={isBusy}
              onPress={submit}
              style={s.submit}
            />
          </View>
        </Slide>
      </ScrollView>
    </StepsFrame>
  )
}

/**
 * The side padding of 24 in steps makes up for the margin of -24 in panel, which keeps the content
 * in line with the title above. Change the two together.
 */
const s = sheet({
  titleRow: { flexDirection: 'row', alignItems: 'baseline', gap: 16, marginTop: 16 },
  title: { fontSize: 44, lineHeight: 64, fontWeight: 'bold' },
  counter: { fontSize: 32 },
  subtitle: { marginTop: 8, fontSize: hd(28, 26), lineHeight: 40 },
  // The negative margin extends the background beyond the content.
  panel: { marginTop: 32, marginHorizontal: -24, borderTopLeftRadius: 40, borderTopRightRadius: 40 },
  steps: { flexGrow: 1, paddingHorizontal: 24 },
  step: { flexGrow: 1, gap: 24, paddingVertical: 32 },
  scene: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  heading: { marginTop: 16, fontSize: hd(32, 30), lineHeight: 46, fontWeight: 'bold' },
  pill: { width: hd(206, 180) },
  bold: { fontWeight: 'bold' },
  submit: { height: 100, marginTop: 40 },
})
