/*
 * Draws the two kinds of tile in the mall on one shared frame, Tile, which holds the picture and
 * title and leaves a slot above and one below. A welfare tile runs its own request when pressed
 * and then has the list reloaded, which is how its button changes to the taken state. A priced
 * tile holds no request: it passes the press up, and the exchange happens outside.
 */
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { fills, ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { RewardDot } from '@/components/rewards/RewardDot'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import { useAction } from '@/core/actions/useAction'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { textOf } from '@/core/utils/safe'
import { EXCHANGE } from '@/pages/rewards/useExchange'
import { gradient } from '@/platform/gradient'

/**
 * Content in the top slot comes before the picture. It may be false, as for a welfare good already
 * taken, and then nothing is drawn there. The group role and label tie the title to the button for
 * screen readers, since the button's own text names no good.
 */
const Tile = ({ good, top, children }: { good: GoodsRecord; top: ReactNode; children: ReactNode }) => (
  <View role="group" aria-label={good.title} style={s.cell}>
    <View style={[s.tile, gradient('#FFF8E4, #FFFFFF')]}>
      {top}
      <PrizePicture url={good.goodsImgNew} size={160} />
      <Text numberOfLines={1} style={s.title}>
        {good.title}
      </Text>
      {children}
    </View>
  </View>
)

type WelfareProps = { good: GoodsRecord; reload: () => unknown; onTaken: (good: GoodsRecord) => void }

/** A free good. It costs no stars, so that others can be taken or bought at the same time. */
export function WelfareTile({ good, reload, onTaken }: WelfareProps) {
  // The good's id is part of the action's name, so goods 5 and 6 run under different names. A name
  // without the id would be shared by all welfare tiles.
  const take = useAction(() => starMallApi.exChangeMall(good.id), {
    name: `${EXCHANGE} ${good.id}`,
    grants: 'account',
    reload: [reload],
    // Reporting the grant is left to the parent, while the toast is shown from here.
    onGranted: () => onTaken(good),
    onDone: () => ToastCustom(`${textOf(good.title)}领取成功`, 1500),
  })
  // A count of 0 with a limit of 1 leaves the good on offer; 1 with 1 shows it as taken. The
  // corner badge, the active button and the dot all hang on this one value, so they appear and
  // vanish together.
  const isOffered = good.cnt !== good.limit_pay
  return (
    <Tile good={good} top={isOffered && <Text style={s.badge}>福利</Text>}>
      <View>
        {isOffered ? (
          <PillButton
            text="免费"
            fontSize={28}
            isBusy={take.isBusy}
            onPress={() => take.run()}
            style={[s.button, fills.gold]}
          />
        ) : (
          <PillButton text="已领取" kind="outlined" color="#0E8F3E" fontSize={28} disabled style={s.button} />
        )}
        {isOffered && <RewardDot />}
      </View>
    </Tile>
  )
}

export const PricedTile = ({ good, onPress }: { good: GoodsRecord; onPress: () => void }) => (
  <Tile good={good} top={<Text style={s.times}>{good.changeCnt}人已兑换</Text>}>
    <Pressable role="button" onPress={onPress} style={[s.button, s.priceButton]}>
      <StarIcon />
      <Text style={s.price}>{switchNumUnit(good.stars)} </Text>
    </Pressable>
  </Tile>
)

/**
 * Cells take a third or a fifth of the row, so the grid wraps after three or five. The badge is a
 * band of 150 turned by 45 degrees and pushed past the left edge; the tile's hidden overflow cuts
 * its ends off to make a corner ribbon. Both kinds of tile use the same button size, and the price
 * button's radius of 32 is half its height of 64, which gives round ends.
 */
const s = sheet({
  cell: { width: hd('33.33%', '20%'), padding: 10 },
  tile: {
    alignItems: 'center',
    gap: 8,
    overflow: 'hidden',
    paddingVertical: 16,
    borderWidth: 2,
    borderRadius: 28,
    borderColor: '#F0E8D4',
  },
  title: { paddingHorizontal: 8, fontSize: 28, fontWeight: 'bold', color: colors.text },
  badge: {
    position: 'absolute',
    top: 14,
    left: -44,
    zIndex: 1,
    width: 150,
    fontSize: 24,
    fontWeight: 'bold',
    color: colors.white,
    textAlign: 'center',
    backgroundColor: colors.attention,
    transform: [{ rotate: '-45deg' }],
  },
  times: {
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: '#FFC999',
    fontSize: 24,
    color: colors.textSecondary,
  },
  button: { width: 160, height: 64 },
  priceButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 3,
    borderRadius: 32,
    borderColor: '#FF9446',
  },
  price: { fontSize: 28, fontWeight: 'bold', color: ORANGE },
})
