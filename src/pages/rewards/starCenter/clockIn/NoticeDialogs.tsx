/*
 * Holds the clock-in dialogs, which all render through one shared card with a glow and a picture
 * on top. They keep no state: the parent decides through `show` which one is visible, and passes
 * in the amounts and callbacks. The two dialogs with buttons only report a press, so closing them
 * is up to the parent as well.
 */
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { ChoiceButtons } from '@/components/rewards/ChoiceButtons'
import { Glow } from '@/components/rewards/Glow'
import { fills, ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Shown = { show: boolean }

/**
 * `isSending` and `children` take their types from `DialogCard`, so a change there reaches these
 * dialogs too.
 */
type NoticeProps = Shown & { picture: string } & Pick<ComponentProps<typeof DialogCard>, 'isSending' | 'children'>

/**
 * `picture` is a bare file name; the folder and `.png` are added here.
 */
const Notice = ({ show, picture, isSending, children }: NoticeProps) => (
  <DialogCard isVisible={show} isSending={isSending} style={s.card}>
    <Glow size={560} centre={-20} />
    <PrizePicture url={`${settings.resourceOrigin}/app/${picture}.png`} size={280} style={s.picture} />
    {children}
  </DialogCard>
)

export const RemediationFirstModal = ({ show, hideFn }: Shown & { hideFn: () => void }) => (
  <Notice show={show} picture="sunsBang">
    <Text style={s.text}>{'请先完成补卡，否则会失去 \n连续打卡奖励'}</Text>
    <PillButton text="我明白了" onPress={hideFn} style={[s.button, fills.orange]} />
  </Notice>
)

type ConfirmProps = Shown & {
  /**
   * Left out, it shows as 0.
   */
  stars?: number
  /**
   * Goes to the buttons, while `isSending` goes to the card, so setting one doesn't imply the
   * other.
   */
  isBusy?: boolean
  /** The response is still to come, so the dialog can't be dismissed. */
  isSending?: boolean
  hideFn: () => void
  /**
   * Runs on the press of the confirm button, so it has to start the work and not to follow a
   * success.
   */
  successFn: () => void
}

export const RemediationConfirmModal = ({ show, stars = 0, isBusy, isSending, hideFn, successFn }: ConfirmProps) => (
  <Notice show={show} isSending={isSending} picture="remediationSun">
    <Text style={s.text}>
      确定消耗<Text style={s.orange}>{stars}星光</Text>进行补卡吗？
    </Text>
    <ChoiceButtons confirmText="确定" isBusy={isBusy} onCancel={hideFn} onConfirm={successFn} />
  </Notice>
)

/**
 * Has no button of its own. The number sits in nested texts, so it keeps the orange and the bold
 * type and changes only its size.
 */
export const RemediationSuccessModal = ({ show, stars }: Shown & { stars: number }) => (
  <Notice show={show} picture="remediationSun">
    <Text style={s.title}>补卡成功！</Text>
    <Text style={s.text}>
      恭喜你
      <Text style={s.orange}>
        +<Text style={s.large}>{stars}</Text>星光值
      </Text>
      继续努力哦
    </Text>
  </Notice>
)

export const ClockInGiftTipsModal = ({ show, tips }: Shown & { tips: string }) => (
  <Notice show={show} picture="awardIcon97">
    <Text style={s.title}>连续签到奖励</Text>
    <Text style={s.text}>
      连续7天打卡成功可领取<Text style={s.orange}>{tips}</Text>
    </Text>
  </Notice>
)

/**
 * The negative margin lifts the picture out of the card: of a height of 280 only 80 stays in the
 * flow, and the text follows 12 below.
 */
const s = sheet({
  card: { width: 640 },
  picture: { marginTop: -200, marginBottom: 12 },
  title: { marginBottom: 12, fontSize: 40, fontWeight: 'bold', color: colors.text },
  text: { fontSize: 32, lineHeight: 52, color: colors.text, textAlign: 'center' },
  orange: { fontWeight: 'bold', color: ORANGE },
  large: { fontSize: 48 },
  button: { width: 360, marginTop: 36 },
})
