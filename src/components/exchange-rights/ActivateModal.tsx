/*
 * Tells whether the right to exchange physical goods is active and sells the membership that
 * prolongs or activates it. `isActive` drives the title, the gradient, the key or lock, and the
 * button's text. A press on the membership button passes through the parent gate before
 * `openPayCentre` closes the dialog and navigates. The rules and the invitation are left to the
 * caller's callbacks.
 */
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import key from '@lobehub/fluent-emoji-3d/assets/1f511.webp'
import lock from '@lobehub/fluent-emoji-3d/assets/1f512.webp'
import { Image } from 'expo-image'
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark'
import { Pressable, Text, View } from 'react-native'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { Glow } from '@/components/rewards/Glow'
import { BACKDROP_HINT, fills, ORANGE } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { LineIcon } from '@/components/ui/LineIcon'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  isShow: boolean
  /**
   * Called for a press on the backdrop and also before the pay centre opens, so it has to close
   * the dialog in both cases.
   */
  backDropFn: () => void
  /** Opens the rules above this dialog. */
  changeFn: () => void
  /** Called on the way to the pay centre, for analytics. */
  openvip?: () => void
  /** Adds a button that leads to the invitation poster. */
  inviteFn?: () => void
  /**
   * Left undefined, it counts as inactive.
   */
  isActive?: boolean
  /**
   * The time left, appended to the active status. It isn't shown while inactive, and if it is
   * missing the status ends after '剩余'.
   */
  timeText?: string
  /** The rights haven't loaded: no status is stated. */
  isUnknown?: boolean
}

/** The state of the exchange rights, and the way to the membership that grants them. */
export function ActivateModal(props: Props) {
  const { isShow, backDropFn, changeFn, openvip, inviteFn, isActive, timeText, isUnknown } = props
  // Called on each render, shown or not, as hooks must be. The result takes the action as a
  // function, which is why `openPayCentre` is handed over rather than called.
  const guard = useParentGate(useIsInIosReview(), isShow)

  // Closes first, then reports, then navigates. `openvip` runs synchronously in between, so an
  // exception in it would keep the pay centre from opening.
  const openPayCentre = () => {
    backDropFn()
    openvip?.()
    navigate('payCenter', { source: '实物兑换资格弹窗' })
  }

  // `isUnknown` hides just the status label. The title, colours, picture and button still follow
  // `isActive`, so while the rights are loading they show the inactive look unless the caller
  // passes true. The invitation button exists only if `inviteFn` is given; `ExchangeRightsDialogs`
  // leaves it out when there is no code.
  return (
    <DialogCard
      isVisible={isShow}
      onBackdropPress={backDropFn}
      hint={BACKDROP_HINT}
      style={[s.card, gradient(`${isActive ? '#FFE08A' : '#D3ECFF'}, #FFFFFF 75%`)]}
    >
      <View style={s.titleRow}>
        <Text role="heading" style={s.title}>
          {isActive ? '实物礼品随心换' : '激活资格换礼品'}
        </Text>
        <Pressable role="button" aria-label="资格规则" hitSlop={scaleSize(24)} onPress={() => changeFn()}>
          <LineIcon of={CircleQuestionMark} size={48} color={colors.white} />
        </Pressable>
      </View>
      <View style={s.statusRow}>
        <Text style={s.caption}>实物兑换资格</Text>
        {!isUnknown && (
          <Text style={[s.status, isActive && s.active]}>{isActive ? `您已激活,剩余${timeText ?? ''}` : '未激活'}</Text>
        )}
      </View>
      <View style={s.picture}>
        <Glow size={340} centre={110} />
        <Image source={gift} style={s.gift} />
        <Image source={isActive ? key : lock} style={s.mark} />
      </View>
      <Text style={s.text}>VIP有多久，资格就有多久</Text>
      <PillButton
        text={isActive ? '开通VIP延长资格' : '开通VIP立即激活'}
        onPress={() => guard(openPayCentre)}
        style={[s.button, fills.orange]}
      />
      {inviteFn && <PillButton text="邀请助力" kind="outlined" color={ORANGE} onPress={inviteFn} style={s.button} />}
    </DialogCard>
  )
}

/**
 * `titleRow` is lifted out of the layout to 92 above the card's top edge, and the card's
 * `marginTop` makes some room for it. `mark` hangs over the lower right corner of the gift by its
 * negative offsets. `active` comes after `status` in the style list, so its two colours replace
 * the grey label's.
 */
const s = sheet({
  card: { gap: 24, width: 656, marginTop: 60, padding: 32, paddingBottom: 44 },
  titleRow: { position: 'absolute', top: -92, flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { fontSize: 48, fontWeight: 'bold', color: '#FFE08A' },
  statusRow: { flexDirection: 'row', alignSelf: 'stretch', alignItems: 'center', justifyContent: 'space-between' },
  caption: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  status: {
    overflow: 'hidden',
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 24,
    fontSize: 24,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#757C88',
  },
  active: { color: '#8A3700', backgroundColor: 'rgba(255, 122, 26, 0.25)' },
  picture: { marginTop: 16 },
  gift: { width: 220, height: 220 },
  mark: { position: 'absolute', right: -50, bottom: -10, width: 120, height: 120 },
  text: { fontSize: 28, color: colors.textSecondary },
  button: { width: 480, height: 88 },
})
