import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { track } from '@/analytics/events'
import { BugVipModal } from '@/components/bug-vip-modal/BugVipModal'
import { CodeModal } from '@/components/exchange-modal/CodeModal'
import { ExchangeSuccessModal } from '@/components/exchange-modal/ExchangeSuccessModal'
import { LoadState } from '@/components/ui/layout/LoadState'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { loadGoods } from '@/core/rewards/goods'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, selectIsVipDb, useAppSelector } from '@/core/store'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { offerMembership, useMembership } from '@/core/user/useIsMember'
import { ExchangeConfirmation } from '../ExchangeConfirmation'
import { useExchange } from '../useExchange'
import { GoodsTile, tileWidth } from './GoodsTile'
import { resultOf } from './rules'

type Props = {
  /** Undefined until it has loaded. */
  userStars: number | undefined
  /** The user holds no exchange rights. */
  cantChange: boolean
  maxSize?: boolean
  /** Stands below the goods. */
  footer?: ReactNode
}

/** The grid of all goods, with the whole exchange of stars for one. */
export function GoodsList({ userStars, cantChange, maxSize = false, footer }: Props) {
  const isLogin = useAppSelector(selectIsLogin)
  const isVipDb = useMembership(selectIsVipDb)
  const goods = useRequest([starMallApi.getMallList], loadGoods)
  const [result, setResult] = useState<{ dialog: 'code' | 'success'; code: string }>()
  const [isUpselling, setIsUpselling] = useState(false)
  const exchange = useExchange({
    onGranted: () => track('状态_星光商城页_兑换成功'),
    onDone: (good, code) => {
      const outcome = resultOf(good, cantChange)
      if (outcome.dialog) setResult({ dialog: outcome.dialog, code })
      else ToastCustom(outcome.toast, outcome.ms)
    },
  })

  /** Where the user can't buy the good, it also says why. */
  const mayBuy = (good: GoodsRecord) => {
    if (!isLogin) goLogin('星光中心页兑换按钮')
    else if (!exchange.isTooDear(good, userStars)) return true
    else if (isVipDb) ToastCustom('星光值不足', 2000)
    else offerMembership(() => setIsUpselling(true), selectIsVipDb)
    return false
  }

  const select = (good: GoodsRecord) => {
    track('点击_星光商城页_兑换')
    if (mayBuy(good)) exchange.ask(good)
  }

  const buy = (good: GoodsRecord) => {
    if (mayBuy(good)) exchange.send(good)
  }

  const closeResult = () => setResult(undefined)

  return (
    <>
      <LoadState request={goods} empty="礼品正在上架，敬请期待">
        {(list) => (
          <>
            <View style={s.grid}>
              {list.map((good) => (
                <GoodsTile key={good.id} good={good} maxSize={maxSize} onPress={() => select(good)} />
              ))}
              {/* Fillers keep the tiles of an incomplete last row at the left. */}
              {[1, 2, 3].map((key) => (
                <View key={key} style={{ width: scaleSize(tileWidth(maxSize)) }} />
              ))}
            </View>
            {footer}
          </>
        )}
      </LoadState>
      <ExchangeConfirmation exchange={exchange} onConfirm={buy} />
      {result?.dialog === 'success' && <ExchangeSuccessModal show type={0} hideFn={closeResult} />}
      {result?.dialog === 'code' && <CodeModal show code={result.code} text="恭喜你，兑换成功！" close={closeResult} />}
      {isUpselling && (
        <BugVipModal
          show
          textPrefix="星光值不足，"
          sourcePage="星光兑换"
          onBcakdropPress={() => setIsUpselling(false)}
        />
      )}
    </>
  )
}

const s = sheet({ grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' } })
