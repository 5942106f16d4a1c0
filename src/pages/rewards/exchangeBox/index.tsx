import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { ExchangeRightsDialogs } from '@/components/exchange-rights'
import { useCountdown } from '@/components/hooks/useCountdown'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate, useFocusedEffect } from '@/core/navigation'
import { rightsDialogProps, useExchangeRights } from '@/core/rewards/exchangeRights'
import { useStarBalance } from '@/core/rewards/useStarBalance'
import { selectThemeType, useAppSelector } from '@/core/store'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { gradient } from '@/platform/gradient'
import { BalanceCard } from './BalanceCard'
import { GoodsList } from './GoodsList'

/** Counts `total` ms down by the minute, afresh whenever it changes. */
function useTimeLeft(total: number) {
  const [count, setCount] = useState<{ total: number; deadline: number }>()
  useEffect(() => setCount({ total, deadline: Date.now() + total }), [total])
  const left = useCountdown(count?.deadline, { step: 60_000 })
  return count?.total === total ? Math.min(left, total) : total
}

export default function ExchangeBoxPage() {
  const { valueExchangeTxt } = themeList[useAppSelector(selectThemeType)]
  const balance = useStarBalance().data
  const exchangeRights = useExchangeRights()
  const { rights, isKnown } = exchangeRights
  const timeLeft = useTimeLeft(exchangeRights.timeLeft)
  const [showsRights, setShowsRights] = useState(false)
  useFocusedEffect(() => track('进入_星光商城页'), [timeLeft])

  const openRights = () => {
    if (!isKnown) exchangeRights.reload()
    setShowsRights(true)
  }
  const openOrders = () => {
    track('点击_星光商城页_我的订单')
    // Without the time, the orders page loads the rights itself.
    navigate('starOrder', { exchangeCounts: isKnown ? timeLeft : undefined, inviteCode: rights?.invite_code })
  }

  const ordersLink = (
    <Pressable role="button" onPress={openOrders} style={s.orders}>
      <Text style={[s.ordersText, { color: valueExchangeTxt.txt1 }]}>{'我的订单>'}</Text>
    </Pressable>
  )

  return (
    <Screen
      header={{ title: '星光商城', isCenter: true, right: ordersLink }}
      backdrop={<View style={[StyleSheet.absoluteFill, gradient('#FFD84D, #F5F5F7 45%')]} />}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <BalanceCard
          balance={balance}
          timeLeft={isKnown ? timeLeft : undefined}
          helpers={rights?.assist_list ?? []}
          onRights={openRights}
        />
        <GoodsList
          maxSize
          userStars={balance}
          cantChange={timeLeft <= 0}
          footer={<Text style={[s.end, { color: valueExchangeTxt.txt2 }]}>已经到底啦</Text>}
        />
      </ScrollView>
      {showsRights && (
        <ExchangeRightsDialogs
          {...rightsDialogProps({ ...exchangeRights, timeLeft })}
          onClose={() => setShowsRights(false)}
        />
      )}
    </Screen>
  )
}

const s = sheet({
  orders: { justifyContent: 'center', height: 88 },
  ordersText: { fontSize: 28, fontWeight: 'bold' },
  content: { flexGrow: 1, paddingHorizontal: SIDE_SPACE, paddingTop: 12 },
  end: { marginVertical: 48, fontSize: 26, fontWeight: 'bold', textAlign: 'center' },
})
