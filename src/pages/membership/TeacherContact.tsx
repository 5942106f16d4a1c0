import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import weixin from '@/pages/assets/weixin.svg'

type Props = {
  /** The path of the QR picture on the resource host. */
  qrPath: string
  note?: string
  onAdd: () => void
}

/** A teacher's QR code, and the button that leads to the teacher in WeChat. */
export const TeacherContact = ({ qrPath, note, onAdd }: Props) => (
  <View style={s.box}>
    <ServerImage accessibilityLabel="老师的二维码" source={settings.resourceOrigin + qrPath} style={s.code} />
    <View style={s.side}>
      {note !== undefined && <Text style={s.note}>{note}</Text>}
      <Pressable role="button" onPress={() => onAdd()} style={({ pressed }) => [s.button, pressed && s.pressed]}>
        <Image source={weixin} style={s.icon} />
        <Text style={s.text}>去微信添加</Text>
      </Pressable>
    </View>
  </View>
)

const s = sheet({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    padding: 20,
    borderRadius: 28,
    backgroundColor: colors.greyPale,
  },
  code: { width: hd(200, 300), height: hd(200, 300), borderRadius: 16 },
  side: { flex: 1, alignItems: 'center', gap: 20 },
  note: { fontSize: 26, color: colors.textSecondary, textAlign: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    width: hd(270, 400),
    height: 88,
    borderRadius: 44,
    backgroundColor: '#12934A',
  },
  pressed: { opacity: 0.7 },
  icon: { width: 44, height: 44 },
  text: { fontSize: 30, fontWeight: 'bold', color: colors.white },
})
