/*
 * Lists the user's star orders and decides what a press on a code button opens. Orders are loaded
 * and normalised first, then drawn as cards; a press stores the order in state, and the dialog is
 * derived from it on each render. Whether the code appears depends on membership or on a count of
 * exchange rights, which comes from the route or, failing that, from the user's own rights.
 */
import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import { useState } from 'react'
import { FlatList, Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { CodeModal } from '@/components/exchange-modal/CodeModal'
import { ExchangeRightsDialogs } from '@/components/exchange-rights'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { EmptyState, LoadFailure, LoadState, Spinner } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { type StarOrderRecord, starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useFocusedEffect, useParams } from '@/core/navigation'
import { useExchangeRights } from '@/core/rewards/exchangeRights'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { useIsMember } from '@/core/user/useIsMember'
import { exactNumberOf, listOf, numberOf, textOf } from '@/core/utils/safe'
import { goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import { OrderCard } from './OrderCard'

/**
 * Copies each order with its texts and stars normalised, since the card calls replace on the time
 * and compares the code with an empty string. The id and state pass through unchanged.
 */
async function loadOrders(): Promise<StarOrderRecord[]> {
  const { order_list } = await starMallApi.getOrderList()
  return listOf(order_list).map((order) => ({
    ...order,
    title: textOf(order.title),
    goodsImgNew: textOf(order.goodsImgNew),
    exchangeTime: textOf(order.exchangeTime),
    exchangeCode: textOf(order.exchangeCode),
    stars: numberOf(order.stars),
  }))
}

const NoOrders = () => (
  <View style={s.list}>
    <EmptyState text="您还没有订单哦～" />
    <MeadowFooter minHeight={hd(360, 680)} />
  </View>
)

export default function StarOrderPage() {
  const params = useParams('starOrder')
  // Undefined means that the route gave no usable count, and the page then turns to the user's own
  // rights.
  const exchangeCounts = exactNumberOf(params.exchangeCounts)
  const theme = themeList[useAppSelector(selectThemeType)]
  const isVip = useIsMember()
  const orders = useRequest([starMallApi.getOrderList], loadOrders)
  const ownRights = useExchangeRights(exchangeCounts === undefined)
  const [asked, setAsked] = useState<StarOrderRecord>()
  useFocusedEffect(() => track('进入_我的订单页'), [])

  const close = () => setAsked(undefined)

  // Picks the dialog in order: code, waiting, then how to get rights. As it runs on each render,
  // an open spinner gives way to the right dialog once the rights arrive.
  const dialogFor = (order: StarOrderRecord) => {
    // The ?? keeps a route count of 0 as an answer: 0 > 0 is false, so a non-member goes on to the
    // rights dialogs. With no route count and 2 times left, the code is shown.
    if (isVip || (exchangeCounts ?? ownRights.timeLeft) > 0) {
      return <CodeModal show text="兑换方式" code={order.exchangeCode} close={close} />
    }
    // Without this step, rights that are still loading or have failed would be treated as no
    // rights at all.
    if (exchangeCounts === undefined && !ownRights.isKnown) {
      return (
        <DialogCard isVisible onBackdropPress={close} onClose={close}>
          {ownRights.hasFailed ? <LoadFailure onRetry={ownRights.reload} /> : <Spinner />}
        </DialogCard>
      )
    }
    return (
      <ExchangeRightsDialogs
        inviteCode={textOf(params.inviteCode ?? ownRights.rights?.invite_code)}
        specialImg={order.id > 0 ? order.goodsImgNew : undefined}
        onClose={close}
      />
    )
  }

  // The rejection is swallowed so that a failed jump to the mini program leaves no unhandled
  // promise.
  const service = (
    <Pressable role="button" onPress={() => goWXMiniProgram(SERVICE_PATH, true).catch(() => {})} style={s.service}>
      <Text style={[s.serviceText, theme.styleColor1]}>联系客服</Text>
    </Pressable>
  )

  return (
    <Screen
      header={{ title: '我的订单', isCenter: true, right: service }}
      backdrop={<Backdrop background={theme.valueExchangeBg1} />}
      edges={['top']}
    >
      <Text style={s.notice}>只有拥有实物兑换资格才能查看兑换码！</Text>
      <View style={[s.body, { backgroundColor: theme.valueExchangeBg2 }]}>
        <LoadState request={orders} empty={<NoOrders />}>
          {(list) => (
            <FlatList
              role="list"
              data={list}
              keyExtractor={(_, index) => String(index)}
              renderItem={({ item }) => <OrderCard order={item} onShowCode={() => setAsked(item)} />}
              contentContainerStyle={s.list}
              ListFooterComponent={<MeadowFooter object={parcel} minHeight={360} />}
              ListFooterComponentStyle={s.footer}
            />
          )}
        </LoadState>
      </View>
      {asked && dialogFor(asked)}
    </Screen>
  )
}

/**
 * Both the list content and its footer grow, so a short list still fills the height of the page.
 */
const s = sheet({
  service: { justifyContent: 'center', height: 88, marginRight: hd(0, 58) },
  serviceText: { fontSize: 28 },
  notice: {
    fontSize: 24,
    lineHeight: 60,
    color: colors.redDeep,
    textAlign: 'center',
    backgroundColor: colors.rosePale,
  },
  body: { flex: 1 },
  list: { flexGrow: 1, paddingHorizontal: SIDE_SPACE },
  footer: { flexGrow: 1 },
})
