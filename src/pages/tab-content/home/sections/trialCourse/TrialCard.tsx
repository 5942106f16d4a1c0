/*
 * Draws the trial course card and opens its page on a press. The server's `card_type` picks the
 * design, while the button is laid over it here, at a height that suits the design. A press judges
 * the offer anew from the current home data rather than from what was rendered, since the card can
 * stay on screen past its deadline or past midnight.
 */
import { Text, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { serverDay } from '@/core/session/serverDay'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { reportHomeClick } from '../../click'
import { homeData, homeState, updateHome } from '../../data'
import { Touchable } from '../Touchable'
import { type DesignProps, GiftDesign, PriceDesign, StandardDesign } from './designs'
import { isOfferOpen, trialPageParams } from './rules'

/**
 * Does nothing for a course without a class, or for an offer of today that is no longer open.
 */
function open(course: DesignProps['course']) {
  const { deadline = 0, day } = homeData('trialCourse') ?? {}
  // True as well when there is no data, as `day` is then undefined. An outdated deadline says
  // nothing about today's offer, so it doesn't block the press.
  const isOutdated = day !== serverDay()
  if (!(course.class_id > 0 && isOfferOpen(course, deadline > Date.now() || isOutdated))) return
  // Read before the greeting is cleared below, because the page's parameters depend on it too.
  const hasGuide = homeState().greeting === 'guide'
  reportHomeClick('推荐位', '培优体验课推荐位_查看体验课', '体验课详情页', course.course_id)
  // The order of the spreads matters: the blank ids must come after `trialPageParams` to replace
  // the ones it returns.
  navigate('advanceClass', {
    ...trialPageParams(course, hasGuide, homeData('guideDoc')),
    // Yesterday's course may have gone. Where none is named, the page asks for the one on offer.
    ...(isOutdated && { course_id: 0, class_id: 0, landing_url: '' }),
    来源: '首页',
    入口类型: '体验课推荐位',
  })
  // Only the guide is cleared; another greeting stays as it is.
  if (hasGuide) updateHome({ greeting: null })
}

/** The trial course on offer, in the design that the server chose. The guide overlay renders a second copy. */
export function TrialCard({ course, isActive }: DesignProps) {
  const design = course.card_type
  // A type other than 4 or 5, even an unknown one, falls back to the standard design, so the card
  // is never left empty.
  const Design = design === 4 ? PriceDesign : design === 5 ? GiftDesign : StandardDesign
  // Goes into an inline style, so it is passed through `scaleSize` below.
  const buttonTop = design === 4 ? hd(190, 136) : design === 5 ? 190 : 120
  return (
    <Touchable onPress={() => open(course)} style={s.card}>
      <Design course={course} isActive={isActive} />
      <View style={[s.action, { top: scaleSize(buttonTop) }]}>
        <View style={[s.button, gradient(design === 1 ? '90deg, #FFB769, #FF6E0D' : '90deg, #FF9A7A, #FE5151')]}>
          <Text numberOfLines={1} style={s.buttonText}>
            {course.btn_txt}
          </Text>
        </View>
        {design === 1 && (
          <Text numberOfLines={1} style={s.below}>
            {course.btn_bottom_txt}
          </Text>
        )}
      </View>
    </Touchable>
  )
}

const s = sheet({
  card: { borderRadius: 32, overflow: 'hidden', backgroundColor: colors.card },
  action: { position: 'absolute', right: 24, maxWidth: 176, alignItems: 'flex-end' },
  button: { width: 128, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 23 },
  buttonText: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  below: { marginTop: 4, fontSize: 20, color: '#D9560B' },
})
