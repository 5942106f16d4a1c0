import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { ScrollView, Text, View } from 'react-native'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { GetTips } from '@/components/sign-in/GetTips'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { yuanOf } from '@/payments/orders'
import { gradient } from '@/platform/gradient'
import { BuyBar } from './BuyBar'
import { GiftBox, useHasSeenOffer } from './GiftBox'
import { Privileges } from './Privileges'
import { useOffer } from './useOffer'

const ZOOM = hd(1, 1.5)

/** A membership offer that runs for a few days, with gifts for the buyer. */
export default function ActivityPopInfoPage() {
  const { act_type } = useParams('ActivityPopInfo')
  const { request, isBought, isClaimed, isClaiming, buy, claim, isPrizeShown, hidePrize } = useOffer(act_type)
  const hasSeen = useHasSeenOffer()
  useSensorsEnterPage('homepage_activity_COMEIN')

  return (
    <Screen
      tone="dark"
      backgroundColor="#5872F9"
      edges={['top']}
      header={{ from: 'vip活动页', leftBtnBg: s.clear }}
      backdrop={<View style={[s.sky, gradient('#3D2FC9, #5872F9')]} />}
      overlay={isPrizeShown && <GetTips prizeList={request.data?.gifts ?? []} hideFn={hidePrize} />}
    >
      <LoadState request={request} tone="dark" empty="活动已经结束了哦～">
        {({ gifts, price, endsAt }) => (
          <>
            <ScrollView contentContainerStyle={s.content}>
              <View style={s.limit}>
                <Text style={s.limitText}>活动期间限购1次</Text>
              </View>
              <View style={s.figures}>
                <Image source={gift} style={s.figure} />
                <Mascot mood="cheering" size={220 * ZOOM} />
                <Image source={crown} style={s.figure} />
              </View>
              <View style={[s.titleBlock, gradient('90deg, #FF5E8A, #F0402F')]}>
                <Text style={s.title}>
                  <Text style={s.price}>{yuanOf(price)}</Text>元开通VIP会员
                </Text>
              </View>
              {gifts.length > 0 && (
                <GiftBox
                  gifts={gifts}
                  isBought={isBought}
                  isClaimed={isClaimed}
                  isClaiming={isClaiming}
                  hasDot={isBought ? !isClaimed : !hasSeen}
                  onClaim={claim}
                />
              )}
              <Privileges />
            </ScrollView>
            <BuyBar endsAt={endsAt} yuan={yuanOf(price)} isBought={isBought} onBuy={buy} />
          </>
        )}
      </LoadState>
    </Screen>
  )
}

const s = sheet({
  clear: { backgroundColor: 'transparent' },
  sky: { height: '50%' },
  content: { gap: 32 * ZOOM, paddingHorizontal: SIDE_SPACE, paddingBottom: 48 },
  limit: {
    alignSelf: 'flex-end',
    paddingVertical: 6,
    paddingHorizontal: 20,
    borderRadius: 30,
    backgroundColor: '#1B1470',
  },
  limitText: { fontSize: 24 * ZOOM, color: colors.white },
  figures: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 24,
    marginTop: -32 * ZOOM,
    marginBottom: -56 * ZOOM,
  },
  figure: { width: 120 * ZOOM, height: 120 * ZOOM, marginBottom: 20 * ZOOM },
  titleBlock: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 514 * ZOOM,
    height: 147 * ZOOM,
    paddingHorizontal: 32,
    borderWidth: 6,
    borderRadius: 48 * ZOOM,
    borderColor: '#FFE59A',
  },
  title: {
    fontSize: 48 * ZOOM,
    fontWeight: 'bold',
    color: colors.white,
    textShadowColor: '#A01220',
    textShadowOffset: { width: 0, height: 6 },
    textShadowRadius: 1,
  },
  price: { fontSize: 88 * ZOOM, color: '#FFF07A' },
})
