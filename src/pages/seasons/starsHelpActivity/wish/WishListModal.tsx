import star from '@lobehub/fluent-emoji-3d/assets/1f31f.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { ExchangeConfirmModal } from '@/components/exchange-modal/ExchangeConfirmModal'
import { RealGoodsSuccessModal } from '@/components/exchange-modal/RealGoodsSuccessModal'
import { BACKDROP_HINT, fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { EmptyState } from '@/components/ui/layout/LoadState'
import { type AwardGroup, type PrizeItem, starMallApi } from '@/core/api'
import { withoutShared } from '@/core/api/shared'
import { ToastCustom } from '@/core/ports/toast'
import { loadStarSeason, WISH_KEY } from '@/core/rewards/seasons'
import { storage } from '@/core/storage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import { useClaim } from '../../useClaim'
import { DEEP_BLUE } from '../looks'
import { StarsPrizeBox, starsTile } from '../StarsPrizeBox'
import { trackPress } from '../trackPress'
import { ChoiceBox } from './ChoiceBox'
import { goodsOf, wishListOf } from './rules'

type Props = {
  isShow: boolean
  /** The reward groups of the wish level. */
  prizeList: AwardGroup[]
  prizeLv: number
  myLv: number
  wishPrize?: PrizeItem
  /** The season's wish prize has been claimed. */
  isClaimed: boolean
  backDropFn: () => void
  /** A pick has been stored. */
  checkFn: (prize: PrizeItem) => void
  /** Reloads the season after a claim. */
  successFn: () => Promise<boolean>
}

/** Picks the wish prize, keeps the pick on the device, and claims it from the wish level on. */
export function WishListModal({
  isShow,
  prizeList,
  prizeLv,
  myLv,
  wishPrize,
  isClaimed,
  backDropFn,
  checkFn,
  successFn,
}: Props) {
  const isVip = useIsMember()
  const { groupId, prizes, categories } = wishListOf(prizeList)
  const wishId = wishPrize?.id
  const [chosenId, setChosenId] = useState(wishId)
  useEffect(() => {
    if (wishId !== undefined) setChosenId(wishId)
  }, [wishId])
  const chosen = prizes.find(({ id }) => id === chosenId)
  /** The prize whose claim is being confirmed. */
  const [asked, setAsked] = useState<PrizeItem>()
  const [won, setWon] = useState<PrizeItem>()
  const isReached = myLv >= prizeLv

  const keep = () => {
    if (!chosen) return ToastCustom('您未选择奖品', 800)
    storage.save({ key: WISH_KEY, data: chosen, expires: null })
    checkFn(chosen)
  }

  const askToClaim = () => {
    if (!isReached) return ToastCustom('您未达到领取等级，请升级后领取!', 1500)
    trackPress('心愿单_确认领取')
    if (chosen) setAsked(chosen)
    else ToastCustom('请选择商品后领取', 1500)
  }

  const { run, isBusy, isSending } = useClaim(
    (group: number, { id, count }: PrizeItem) => starMallApi.postStarAward([group], { id, count }),
    {
      name: 'wishPrize',
      reload: successFn,
      onEnd: () => setAsked(undefined),
      onGranted: () => sensorsTrack('starshelp_prize_real', { is_vip: isVip ? '是' : '否' }),
      onDone: (_, _group, prize) => setWon(prize),
      onLate: (_, _group, { item_name }) => ToastCustom(`${item_name}领取成功`, 1500),
      // The server refuses a second claim, but then the prize would never show.
      findAnswer: async (_, { id }) => {
        const { is_special_show } = await withoutShared(loadStarSeason)
        return is_special_show.wish_choice_id === id || undefined
      },
    },
  )

  // Claimed from another device, or before this list was opened: it has nothing left to offer.
  const isOver = isClaimed && !isBusy && !won
  useEffect(() => {
    if (isOver) backDropFn()
  }, [isOver])

  return (
    <>
      <DialogCard
        isVisible={isShow}
        onBackdropPress={backDropFn}
        hint={BACKDROP_HINT}
        style={[s.card, gradient('#BFE6FF, #FFFFFF 30%')]}
      >
        <View style={s.titleRow}>
          <Image source={star} style={s.star} />
          <Text role="heading" style={s.title}>
            我的心愿单
          </Text>
          <Image source={star} style={s.star} />
        </View>
        <Text style={s.text}>
          达到<Text style={s.red}>LV{prizeLv}</Text>级,可以获得1件选择的实物道具
        </Text>
        <ChoiceBox prize={chosen} />
        <View style={s.panel}>
          <ScrollView contentContainerStyle={s.list}>
            {categories.length === 0 && <EmptyState text="暂无可选奖品" />}
            {categories.map(({ title, prizes }, index) => (
              // Each category lies above the next, which would cover its name bubbles.
              <View key={index} style={[s.category, { zIndex: categories.length - index }]}>
                {title !== undefined && <Text style={s.categoryTitle}>{title}</Text>}
                <View style={s.tiles}>
                  {prizes.map((prize, place) => (
                    <StarsPrizeBox
                      key={place}
                      {...starsTile(prize)}
                      borderColorStr={prize.id === chosenId ? '#FF9040' : ''}
                      touchFn={() => setChosenId(prize.id)}
                      boxStyle={s.tile}
                      imageStyle={s.picture}
                      textStyle={s.count}
                    />
                  ))}
                </View>
              </View>
            ))}
          </ScrollView>
        </View>
        <View style={s.buttons}>
          <PillButton text="我选好了" onPress={keep} style={[s.button, fills.gold]} />
          <PillButton
            text="确认领取"
            onPress={askToClaim}
            style={[s.button, gradient(isReached ? '#3DBBFF, #0B7FE8' : '#B4BCC4, #98A2AC')]}
          />
        </View>
      </DialogCard>
      {asked && groupId !== undefined && (
        <ExchangeConfirmModal
          show
          isSign
          isBusy={isBusy}
          isSending={isSending}
          goods={goodsOf(asked)}
          hideFn={() => setAsked(undefined)}
          changeFn={() => run(groupId, asked)}
        />
      )}
      {won && <RealGoodsSuccessModal isShow goods={goodsOf(won)} onBackFn={backDropFn} />}
    </>
  )
}

const s = sheet({
  card: { justifyContent: 'space-between', width: 656, height: 1060, padding: 32 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  star: { width: 56, height: 56 },
  title: { fontSize: 48, lineHeight: 64, fontWeight: 'bold', color: DEEP_BLUE },
  text: { fontSize: 26, color: colors.text },
  red: { fontWeight: 'bold', color: colors.attention },
  panel: { overflow: 'hidden', width: 570, height: 624, borderRadius: 32, backgroundColor: colors.primaryPale },
  list: { flexGrow: 1, gap: 20, paddingHorizontal: 30, paddingTop: 20, paddingBottom: 64 },
  category: { gap: 10 },
  categoryTitle: { fontSize: 28, fontWeight: 'bold', color: DEEP_BLUE },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 18 },
  tile: { width: 112, height: 112, borderWidth: 6 },
  picture: { width: 80, height: 80 },
  count: { fontSize: 25 },
  buttons: { flexDirection: 'row', gap: 24, width: 570 },
  button: { flex: 1, height: 88 },
})
