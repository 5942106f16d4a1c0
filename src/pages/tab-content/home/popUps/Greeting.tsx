import { useEffect, useState, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { AdvanceClassModal } from '@/components/advance-class-modal/AdvanceClassModal'
import { useScreenSize } from '@/components/hooks/systemBars'
import { ServerImage } from '@/components/ui/ServerImage'
import type { HomePopUp } from '@/core/api'
import { navigate, useIsInView } from '@/core/navigation'
import { jumpParamsOf, jumpTo } from '@/core/navigation/jumpTarget'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { homeData, updateHome, useHomeData } from '../data'
import type { ExposureTracker } from '../exposure'
import { CODE } from '../rules'
import { Shadow } from '../sections/Section'
import { trialPageParams } from '../sections/trialCourse/rules'
import { TrialCard } from '../sections/trialCourse/TrialCard'
import { OpenScreenPopModal } from './OpenScreenPopModal'
import { TRIAL_POP_UP } from './rules'
import { useGreeting } from './useGreeting'

/** Above the guide's card there must be room for the skip button and the teacher's message. */
const GUIDE_MIN_TOP = scaleSize(530)

const close = () => updateHome({ greeting: null })

function follow(popUp: HomePopUp) {
  sensorsTrack('homepage_dbactivity_CLICK', { source: '弹窗' })
  const trialCourse = homeData('trialCourse')?.course
  const from = { 来源: '首页弹窗', source: '活动弹窗', ...jumpParamsOf(popUp) }
  const trial = popUp.act_type === TRIAL_POP_UP &&
    trialCourse && { ...trialPageParams(trialCourse, false, homeData('guideDoc')), courseInfo: trialCourse }
  const hasTarget = jumpTo(popUp, { web: from, entry: { ...trial, ...from } })
  if (!hasTarget) navigate('courseAdvView', { webUrl: trialCourse?.landing_url, ...from })
}

/** The overlay that opens by itself, at most once per run: the trial-course guide or the activity pop-up. */
export function Greeting({ today, exposure }: { today: string; exposure: ExposureTracker }) {
  const popUp = useHomeData('popUp')
  const picture = popUp?.image_url
  const [loaded, setLoaded] = useState<string>()
  const hasPicture = picture !== undefined && picture === loaded
  const greeting = useGreeting(today, hasPicture)
  const trialCourse = useHomeData('trialCourse')?.course
  const isInView = useIsInView()
  const showsPopUp = isInView && greeting === 'popUp' && hasPicture
  const modalName = popUp?.act_type === TRIAL_POP_UP ? `体验课${trialCourse?.course_id ?? ''}` : popUp?.title

  useEffect(() => {
    if (showsPopUp) sensorsTrack('homepage_MODALSHOW', { modal_name: modalName })
  }, [showsPopUp, modalName])

  return (
    <>
      {greeting === 'guide' && <Guide show={isInView} exposure={exposure} />}
      {/* Without its picture, the pop-up would only darken the home, and lead where nobody wants to go. */}
      {!!picture && !hasPicture && <ServerImage source={picture} onLoad={() => setLoaded(picture)} style={s.unseen} />}
      <OpenScreenPopModal show={showsPopUp} popImage={picture} close={close} go={() => popUp && follow(popUp)} />
    </>
  )
}

function Guide({ show, exposure }: { show: boolean; exposure: ExposureTracker }) {
  const course = useHomeData('trialCourse')?.course
  const guideDoc = useHomeData('guideDoc')
  const screen = useScreenSize()
  const cardTop = useSyncExternalStore(exposure.subscribe, () => exposure.topOf(CODE.trialCourse))
  const [cardHeight, setCardHeight] = useState(0)
  // The server's order may put the card below the fold, where its copy could not be pressed.
  const y = Math.min(Math.max(cardTop ?? 0, GUIDE_MIN_TOP), screen.height - cardHeight - scaleSize(32))

  return (
    <AdvanceClassModal show={show} y={y} textImg={guideDoc?.doc_1} skip={close}>
      <View style={s.card} onLayout={({ nativeEvent }) => setCardHeight(nativeEvent.layout.height)}>
        <Shadow>{course && <TrialCard course={course} isActive />}</Shadow>
      </View>
    </AdvanceClassModal>
  )
}

const s = sheet({
  card: { marginHorizontal: SIDE_SPACE },
  unseen: { position: 'absolute', width: 2, height: 2, opacity: 0, pointerEvents: 'none' },
})
