/*
 * Lists the purchase terms at the end of the membership page, with links to the two agreements.
 */
import { Text, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { setMemberShipGoWhere, store } from '@/core/store'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/**
 * The type tells the agreement page which text to show. The name is also stored as the place the
 * user went to, which the membership page reports with its time on page.
 */
function Agreement({ name, type }: { name: string; type: 55 | 99 }) {
  const open = () => {
    navigate('userProto', { type })
    store.dispatch(setMemberShipGoWhere(name))
  }
  return (
    <Text role="link" onPress={open} style={s.link}>
      《{name}》
    </Text>
  )
}

export const PurchaseNotes = () => (
  <View style={s.notes}>
    <Text style={s.note}>{'1、会员购买后即刻生效。\n2、本会员属于虚拟产品，购买后不支持退款，感谢您的理解。'}</Text>
    <Text style={s.note}>
      3、购买即同意
      <Agreement name="Tavrin付费服务协议" type={99} />
      <Agreement name="自动续费服务协议" type={55} />
    </Text>
    <Text style={s.note}>4、月卡时长为30天；学期卡为180天；学年卡为365天</Text>
    <Text style={s.note}>
      {'5、自动续费服务说明 \n续费：您签约绑定的账户会在到期前24小时内扣费。\n'}
      取消续订：如果取消续订，请在当前订阅周期到期前24小时前手动在签约账户设置中关闭自动续费功能，成功关闭自动续费功能后，将不再扣费。
    </Text>
  </View>
)

/**
 * The large bottom margin lengthens the scroll range, so the last tab's target can be reached.
 */
const s = sheet({
  notes: { marginTop: 70, marginBottom: 900, paddingHorizontal: SIDE_SPACE },
  note: { fontSize: 24, lineHeight: 48, color: colors.textSecondary },
  link: { color: '#0077CC' },
})
