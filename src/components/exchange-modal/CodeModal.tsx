/*
 * Shows the exchange code in a selectable box and offers two ways to reach the customer service: a
 * WeChat mini program opened by a button, or a QR code with an id to copy. Both copy buttons run
 * through `copy`, whose outcome becomes `tip`, and `ServiceCard` draws that as a bubble. The
 * phone, the WeChat id and the QR picture come from `settings`; the code and the title come from
 * the caller. `Step` draws the ribbon and the panel around each half.
 */
import chat from '@lobehub/fluent-emoji-3d/assets/1f4ac.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { PillButton } from '@/components/ui/controls/PillButton'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import { writeClipboard } from '@/platform/clipboard'
import { ServiceCard } from './ServiceCard'

/**
 * `text` is the dialog's title and also a switch: the exact value '兑换方式' hides the note that the
 * code can be found later in the orders. Rewording that title at a caller brings the note back.
 */
type Props = { show: boolean; code: string; text: string; close: () => void }

/** The exchange code of a physical good, and how to have the good shipped. */
export function CodeModal({ show, code, text, close }: Props) {
  const [tip, showTip] = useBriefly<string>(1500)
  const { customerServicePhone: phone, serviceWechatId: weChatId, customerServiceQr } = settings

  // Waits for the clipboard before it reports, so a confirmation can't appear ahead of the result.
  // A falsy result shows the failure text instead, whichever of the two buttons was pressed.
  const copy = async (copied: string, confirmation: string) =>
    showTip((await writeClipboard(copied)) ? confirmation : '调用剪切板失败')

  // The WeChat id is shown in lower case but copied in upper case, so the two strings differ in
  // case. A failed launch of the mini program is swallowed without a tip.
  return (
    <ServiceCard show={show} title={text} tip={tip} onClose={close}>
      <Step title="Step1 保存专属兑换码">
        {text !== '兑换方式' && <Text style={s.small}>(后续可在我的订单查看)</Text>}
        <View style={s.codeRow}>
          <Text style={s.label}>兑换码：</Text>
          <Text selectable style={s.code}>
            {code}
          </Text>
          <PillButton text="复制" fontSize={26} onPress={() => copy(code, '兑换码复制成功')} style={s.button} />
        </View>
      </Step>
      <Step title="Step2 添加客服，包邮发货">
        <View style={s.ways}>
          <View style={s.way}>
            <Text style={s.label}>方式一</Text>
            <Image source={chat} style={s.chat} />
            <Text style={[s.small, s.caption]}>一键添加客服</Text>
            <PillButton
              text="一键添加客服"
              fontSize={26}
              onPress={() => goWXMiniProgram(SERVICE_PATH).catch(() => {})}
              style={s.button}
            />
          </View>
          <View style={s.way}>
            <Text style={s.label}>方式二</Text>
            <PrizePicture url={customerServiceQr} size={160} />
            <Text style={[s.small, s.caption]}>手动添加，微信扫码识别 {weChatId.toLowerCase()}</Text>
            <PillButton
              text="复制微信号"
              fontSize={26}
              onPress={() => copy(weChatId.toUpperCase(), '客服微信号复制成功')}
              style={s.button}
            />
          </View>
        </View>
      </Step>
      <Text style={s.small}>{`客服将在24小时内手动通过，请您耐心等待\n若未回复可拨打客服电话${phone}`}</Text>
    </ServiceCard>
  )
}

/**
 * Declared below its user, which works because `CodeModal` reads it while rendering, after the
 * module has been evaluated. The same holds for `s`.
 */
const Step = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={s.step}>
    <Text style={s.ribbon}>{title}</Text>
    {children}
  </View>
)

/**
 * `caption` grows to fill its column, and the row stretches both columns to one height, so the two
 * buttons line up even when one caption wraps to more lines. The 160 of `chat` matches the size
 * given to the QR picture, which keeps the captions level. `ribbon` needs `overflow: 'hidden'` for
 * its background to follow the rounded corners on iOS.
 */
const s = sheet({
  step: { alignSelf: 'stretch', gap: 16, paddingBottom: 24, borderRadius: 28, backgroundColor: colors.bluePale },
  ribbon: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 24,
    paddingVertical: 8,
    borderTopLeftRadius: 28,
    borderBottomRightRadius: 28,
    fontSize: 26,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: colors.primary,
  },
  codeRow: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 24 },
  label: { fontSize: 28, fontWeight: 'bold', color: colors.text },
  code: {
    flex: 1,
    padding: 12,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderRadius: 16,
    borderColor: colors.reward,
    fontSize: 30,
    fontWeight: 'bold',
    color: ORANGE,
    textAlign: 'center',
    backgroundColor: colors.cream,
  },
  button: { height: 64, paddingHorizontal: 28 },
  ways: { flexDirection: 'row', paddingHorizontal: 12 },
  way: { flex: 1, alignItems: 'center', gap: 12 },
  chat: { width: 160, height: 160 },
  small: { fontSize: 24, lineHeight: 34, color: colors.textSecondary, textAlign: 'center' },
  caption: { flexGrow: 1 },
})
