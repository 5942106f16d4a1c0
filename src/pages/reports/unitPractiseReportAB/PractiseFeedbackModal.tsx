/*
 * Asks for an opinion in an overlay: a like is sent at once, while a dislike first unfolds a list
 * of reasons with a send button. The overlay keeps the mode on display and the chosen reasons
 * itself, and follows the caller's `state` whenever that changes. Its results leave through
 * `like`, `hide` and `confirm`; it closes when the caller turns `show` off.
 */
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { FullScreenOverlay } from '@/components/ui/dialogs/FullScreenOverlay'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { CardLinks } from '../Card'
import { OpinionPill } from './OpinionPill'
import { type FeedbackState, REASONS, toggleReason } from './rules'

type Props = {
  show: boolean
  state: FeedbackState
  like: () => void
  /**
   * Gets the opinion that the caller is to keep: 1 after a like, 0 after a tap on the backdrop.
   */
  hide: (state: FeedbackState) => void
  /**
   * Both lists have the same order, and the indexes count from 0. They may be empty, since the
   * send button doesn't check them.
   */
  confirm: (texts: string[], indexes: number[]) => void
}

/** Collects the child's opinion of the questions. The choice outlives a hide; the page sends it. */
export function PractiseFeedbackModal({ show, state, like, hide, confirm }: Props) {
  // `followed` is the value of `state` that was last taken over. It tells a change made by the
  // caller from a choice made here.
  const [{ mode, chosen, followed }, setChoice] = useState({ mode: state, chosen: [] as number[], followed: state })
  // The reasons survive a move to 2 and are dropped by any other: with [1, 3] chosen, a return to
  // 0 leaves [].
  const setMode = (next: FeedbackState) => setChoice({ mode: next, chosen: next === 2 ? chosen : [], followed: state })
  // Setting state during render makes React render again at once, before children show the old
  // mode. `setMode` also stores the new `state` in `followed`, so the condition is false the next
  // time; without that it would loop.
  if (followed !== state) setMode(state)

  const pressDislike = () => {
    // Has to be asked before the mode changes: opening the reasons counts as a dislike in the
    // analytics, folding them up again does not.
    if (mode !== 2) track('点击_课后检测结算页_差评')
    setMode(mode === 2 ? 0 : 2)
  }
  const pressLike = () => {
    track('点击_课后检测结算页_好评')
    // No reasons are asked for a like, so it is sent and the overlay hidden in one tap.
    like()
    setMode(1)
    hide(1)
  }
  // Filtering `REASONS` keeps the order of that list, which is also the ascending order of
  // `chosen`: [1, 3] gives 题太难 and 没解析.
  const texts = REASONS.filter((_, index) => chosen.includes(index))

  // The backdrop hides with 0. If `state` was 0 already, nothing changes here and a half-made
  // choice is still there on reopening; if it was 2, the choice is cleared. Each pill is hidden
  // while the opposite opinion is active.
  return (
    <FullScreenOverlay isVisible={show} onBackdropPress={() => hide(0)}>
      <View role="dialog" style={s.dialog}>
        <View style={[s.card, s.question]}>
          <Mascot mood="thinking" size={200} style={s.mascot} />
          <Text role="heading" style={s.title}>
            这套题感觉怎么样？
          </Text>
          <View style={s.opinions}>
            {mode !== 1 && <OpinionPill state={2} onPress={pressDislike} />}
            {mode !== 2 && <OpinionPill state={1} onPress={pressLike} />}
          </View>
        </View>
        {mode === 2 && (
          <>
            <View style={s.links}>
              <CardLinks />
            </View>
            <View style={[s.card, s.reasons]}>
              {REASONS.map((reason, index) => (
                <Pressable
                  key={reason}
                  role="checkbox"
                  aria-checked={chosen.includes(index)}
                  onPress={() => setChoice({ mode, followed, chosen: toggleReason(chosen, index) })}
                  style={[s.reason, chosen.includes(index) && s.chosen]}
                >
                  <Text style={[s.reasonText, chosen.includes(index) && s.chosenText]}>{reason}</Text>
                </Pressable>
              ))}
            </View>
            <PillButton text="吐槽完毕" onPress={() => confirm(texts, chosen)} style={s.send} />
          </>
        )}
      </View>
    </FullScreenOverlay>
  )
}

/**
 * With `box-none` the dialog itself takes no touches, so a tap between its cards can reach the
 * backdrop, while the cards and buttons still react.
 */
const s = sheet({
  dialog: { width: hd(654, 800), pointerEvents: 'box-none' },
  card: { borderRadius: 48, backgroundColor: colors.card },
  question: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 56,
    height: hd(438, 506),
    paddingBottom: hd(64, 100),
  },
  mascot: { position: 'absolute', top: -84 },
  title: { fontSize: 40, fontWeight: 'bold', color: colors.text },
  opinions: { flexDirection: 'row', gap: 36 },
  links: { zIndex: 1, marginHorizontal: -SIDE_SPACE },
  reasons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
    rowGap: 24,
    columnGap: hd(10, 28),
    height: 268,
  },
  reason: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 200,
    height: 70,
    borderRadius: 35,
    backgroundColor: '#EFF2F3',
  },
  chosen: { backgroundColor: '#FB960B' },
  reasonText: { fontSize: 28, color: colors.text },
  chosenText: { fontWeight: 'bold', color: colors.white },
  send: { alignSelf: 'center', width: 440, marginTop: 40 },
})
