/*
 * Congratulates on an exchange and leads to the customer service, by a QR code to scan or by a
 * button that opens a mini program. `addService` first asks `findWeChat` for an obstacle; if there
 * is one, its text goes through `tip` to the bubble of `ServiceCard`, and otherwise the mini
 * program is opened.
 */
import { Text, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { findWeChat, SERVICE_PATH } from '@/core/weChat'
import { WechatSdk } from '@/platform/weChat'
import { ServiceCard } from './ServiceCard'

type Props = {
  show: boolean
  hideFn: () => void
  /** The kind of exchange. 0, a virtual good, is the only one. */
  type: 0
}

export function ExchangeSuccessModal({ show, hideFn }: Props) {
  // Stays undefined until `addService` meets an obstacle, and `ServiceCard` draws no bubble for
  // undefined.
  const [tip, showTip] = useBriefly<string>(2000)

  // Not `goWXMiniProgram`: this one reports inside the dialog and always opens the release version.
  const addService = async () => {
    const obstacle = await findWeChat()
    // A truthy answer is the message to show, and returning here keeps the SDK from being called
    // when WeChat can't be used.
    if (obstacle) return showTip(obstacle)
    // The id is read from `settings` at the moment of the press, not when the dialog is rendered.
    await WechatSdk.openMiniProgram({ userName: settings.serviceMiniProgramId, path: SERVICE_PATH, miniProgramType: 0 })
  }

  // The button catches whatever `addService` rejects with, so a failed launch leaves the dialog as
  // it is, with no tip and no unhandled rejection.
  return (
    <ServiceCard show={show} title="恭喜你，兑换成功" tip={tip} onClose={hideFn}>
      <Mascot mood="cheering" size={140} />
      <Text style={s.text}>微信扫码识别</Text>
      <View style={s.qr}>
        <PrizePicture url={settings.customerServiceQr} size={200} />
      </View>
      <Text style={s.text}>{'添加Nilo老师实时反馈做题过程遇到的问题，\n第一时间获取优惠活动信息~ '}</Text>
      <PillButton text="一键添加客服" onPress={() => addService().catch(() => {})} style={s.button} />
      <Text style={s.foot}>
        客服将在24小时内手动通过，请您耐心等待~若未回复可拨打客服电话{settings.customerServicePhone}
      </Text>
    </ServiceCard>
  )
}

const s = sheet({
  text: { fontSize: 28, lineHeight: 42, color: colors.text, textAlign: 'center' },
  qr: { padding: 20, borderRadius: 24, backgroundColor: colors.page },
  button: { width: 386 },
  foot: { paddingHorizontal: 48, fontSize: 24, lineHeight: 36, color: colors.textSecondary, textAlign: 'center' },
})
