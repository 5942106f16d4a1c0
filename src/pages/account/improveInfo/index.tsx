import { Fragment, useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { ChoiceGroup, ChoicePill } from '@/components/ui/controls/ChoicePill'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { StepsFrame } from '@/components/ui/layout/StepsFrame'
import { Mascot } from '@/components/ui/Mascot'
import { gradeName, PARENT, roleName, STUDENT } from '@/core/learning/studyLevel'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import parent from '@/pages/assets/parent-avator.svg'
import student from '@/pages/assets/student-avator.svg'
import { ProgressBar } from './ProgressBar'
import { Reveal } from './Reveal'
import { RoleTile } from './RoleTile'
import { MOST_TAGS, questions } from './rules'
import { Answered, Asked } from './Said'
import { useQuestionnaire } from './useQuestionnaire'

type Props = { onSuccess: () => void }
type Questionnaire = ReturnType<typeof useQuestionnaire>

const INTERESTS = 3

/** Delay in ms before each step shows its choices. The last one keeps a double tap from finishing the questionnaire. */
const CHOICES_AFTER = [0, 1000, 1000, 1000, 500]

/** The questionnaire after the first login, presented as a chat with the teacher. */
export default function ImproveInfo({ onSuccess }: Props) {
  const questionnaire = useQuestionnaire(onSuccess)
  const scroll = useRef<ScrollView>(null)
  const { began, step, goBack } = questionnaire

  return (
    // A login leads back to the screen that asked for it, which has to wait.
    <ModalFrame isVisible isPage isOverScreens onBackdropPress={step > 0 ? goBack : undefined}>
      <StepsFrame onBack={step > 0 ? goBack : undefined}>
        <ProgressBar step={step} />
        <ScrollView
          ref={scroll}
          showsVerticalScrollIndicator={false}
          style={s.scroll}
          onContentSizeChange={() => step >= INTERESTS && scroll.current?.scrollToEnd()}
          contentContainerStyle={s.content}
        >
          <Talk {...questionnaire} />
          <Reveal key={step} at={(began[step] ?? 0) + (CHOICES_AFTER[step] ?? 0)} style={s.choices}>
            <Choices {...questionnaire} />
          </Reveal>
          {step === 0 && (
            <View style={s.welcome}>
              <Mascot size={hd(320, 600)} />
            </View>
          )}
          <MeadowFooter minHeight={40} />
        </ScrollView>
      </StepsFrame>
    </ModalFrame>
  )
}

const faces = { [PARENT]: parent, [STUDENT]: student }

/** The chat history. A question's answer shows from the next step on. */
function Talk({ began, step, role = STUDENT, grade = 0, edition, question, purpose }: Questionnaire) {
  const turns = [
    { asked: '你的身份是？', answer: roleName(role), answerAfter: 500 },
    { asked: questions[role].grade, answer: gradeName(grade), answerAfter: 2000 },
    { asked: questions[role].edition, answer: edition?.text, answerAfter: 2000 },
    { asked: question && `${question}(多选,最多${MOST_TAGS}个)`, answer: purpose, answerAfter: 1000 },
    { asked: '好的，已生成专属方案即将开始学习之旅' },
  ]
  return turns.slice(0, step + 1).map(({ asked, answer, answerAfter = 0 }, index) => {
    const start = began[index] ?? 0
    return (
      <Fragment key={asked}>
        {asked && (
          <Reveal at={start}>
            <Asked>{asked}</Asked>
          </Reveal>
        )}
        {answer && index < step && (
          <Reveal at={start + answerAfter}>
            <Answered face={faces[role]}>{answer}</Answered>
          </Reveal>
        )}
      </Fragment>
    )
  })
}

/** What the user can press at this step. */
function Choices({ step, role, grade, edition, chosenTags, seconds, ...questionnaire }: Questionnaire) {
  const { grades, editions, tags, isLoading, loadAgain } = questionnaire
  const missing = <LoadRow isLoading={isLoading} onRetry={loadAgain} />
  switch (step) {
    case 0:
      return (
        <View role="radiogroup" style={s.tiles}>
          {([PARENT, STUDENT] as const).map((offered) => (
            <RoleTile
              key={offered}
              text={roleName(offered)}
              picture={faces[offered]}
              tip={offered === PARENT ? '帮您快速了解Tavrin' : undefined}
              isChosen={offered === role}
              onPress={() => questionnaire.chooseRole(offered)}
            />
          ))}
        </View>
      )
    case 1:
      return (
        <>
          <ChoiceGroup
            label="年级"
            options={grades}
            chosen={grade}
            onChoose={questionnaire.chooseGrade}
            pill={PILL}
            style={s.pills}
          />
          {grades.length === 0 && missing}
        </>
      )
    case 2:
      return (
        <ChoiceGroup
          label="教材"
          options={editions}
          chosen={edition?.value}
          onChoose={questionnaire.chooseEdition}
          pill={PILL}
          style={s.pills}
        />
      )
    case INTERESTS:
      return (
        <>
          <View role="group" style={s.pills}>
            {tags.map((tag) => (
              <ChoicePill
                key={tag.code}
                text={tag.txt}
                isOneOfMany
                isChosen={chosenTags.includes(tag)}
                onPress={() => questionnaire.pressTag(tag.code)}
                style={s.tag}
                textStyle={s.pillText}
              />
            ))}
            {tags.length === 0 && missing}
          </View>
          <PillButton text="我选好了" onPress={questionnaire.confirm} style={s.button} />
        </>
      )
    default:
      return <PillButton text={`开启学习之旅(${seconds}s)`} onPress={questionnaire.end} style={s.button} />
  }
}

const s = sheet({
  scroll: { marginTop: 16, marginHorizontal: -SIDE_SPACE },
  content: { flexGrow: 1, gap: 32, paddingTop: 24, paddingHorizontal: SIDE_SPACE },
  choices: { gap: 32 },
  welcome: { flexGrow: hd(1, 0.2), alignItems: 'center', justifyContent: 'center' },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 40, marginTop: 72 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 24, marginTop: 16 },
  tag: { width: 270 },
  pillText: { fontSize: hd(28, 36) },
  button: { height: 100, marginTop: 32 },
})

const PILL = { textStyle: s.pillText }
