/*
 * Asks for a last confirmation before a good is exchanged. `isSign` picks between two layouts: a
 * purchase has a fixed title, the good's name and its price, while a chosen prize has its name as
 * the title and a warning that the choice is final. The dialog keeps no state: cancelling and
 * pressing the backdrop both go to `hideFn`, confirming goes to `changeFn`, and the caller decides
 * through `show` when it disappears.
 */
import { Text, View } from 'react-native'
import { ChoiceButtons } from '@/components/rewards/ChoiceButtons'
import { Glow } from '@/components/rewards/Glow'
import { BACKDROP_HINT, ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { StarIcon } from '@/components/rewards/StarIcon'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = {
  show: boolean
  /**
   * Without `stars` the purchase layout shows a price of 0.
   */
  goods: { title: string; goodsImgNew: string; stars?: number }
  hideFn: () => void
  /**
   * Confirming doesn't call `hideFn` as well, so the caller has to hide the dialog once its action
   * is over.
   */
  changeFn: () => void
  /** The good is a prize that was chosen, not bought: no price is shown. */
  isSign?: boolean
  /** The caller's action is in progress. */
  isBusy?: boolean
  /** The response is still to come, so the dialog can't be dismissed. By default, for as long as `isBusy`. */
  isSending?: boolean
}

/**
 * The default of `isSending` reads `isBusy`, so `isBusy` must stay ahead of it in the list. With
 * `isBusy` true and `isSending` left out, both are true; passing `isSending={false}` keeps the
 * buttons busy while telling `DialogCard` that nothing is being sent.
 */
export function ExchangeConfirmModal({
  show,
  goods,
  hideFn,
  changeFn,
  isSign = false,
  isBusy,
  isSending = isBusy,
}: Props) {
  return (
    <DialogCard
      isVisible={show}
      isSending={isSending}
      onBackdropPress={hideFn}
      title={isSign ? goods.title : '确认兑换以下礼品'}
      hint={BACKDROP_HINT}
      style={s.card}
    >
      {!isSign && <Text style={[s.text, s.name]}>{goods.title}</Text>}
      <View style={s.picture}>
        <Glow size={300} centre={100} />
        <PrizePicture url={goods.goodsImgNew} size={200} />
      </View>
      {isSign ? (
        <>
          <Text style={s.text}>
            您确认兑换<Text style={s.blue}>{goods.title}</Text>吗
          </Text>
          <Text style={s.text}>
            确定后<Text style={s.red}>无法变更</Text>
          </Text>
        </>
      ) : (
        <View style={s.priceRow}>
          <StarIcon size={36} />
          <Text style={s.price}>定价:{goods.stars ?? 0}星光</Text>
        </View>
      )}
      <ChoiceButtons confirmText="确认兑换" isBusy={isBusy} onCancel={hideFn} onConfirm={changeFn} />
    </DialogCard>
  )
}

/**
 * `minHeight` rather than `height` lets the card grow when a long title wraps.
 */
const s = sheet({
  card: { width: 656, minHeight: 618 },
  name: { marginTop: 12 },
  picture: { alignItems: 'center', width: 220, marginVertical: 24 },
  text: { fontSize: 30, lineHeight: 44, color: colors.textSecondary, textAlign: 'center' },
  blue: { fontWeight: 'bold', color: colors.primary },
  red: { fontWeight: 'bold', color: colors.attention },
  priceRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  price: { fontSize: 32, fontWeight: 'bold', color: ORANGE },
})
