import { Image } from 'expo-image'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { back } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import tubiaotanchuang from '../assets/tubiaotanchuang.svg'

/** There is nothing to show: the only way is back. */
export function HistoryLostDialog({ isLost }: { isLost: boolean }) {
  const [isClosed, setIsClosed] = useState(false)
  const leave = () => {
    setIsClosed(true)
    back()
  }
  return (
    <ModalFrame isVisible={isLost && !isClosed}>
      <View style={s.card}>
        <Image source={tubiaotanchuang} style={s.picture} />
        <Text style={s.text}>{'不好意思，历史数据丢失\n请重新测试~'}</Text>
        <PillButton text="确定" onPress={leave} style={s.button} />
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  card: { alignItems: 'center', width: 654, paddingBottom: 48, borderRadius: 48, backgroundColor: '#FFFFFF' },
  picture: { width: 156, height: 178, marginTop: -52 },
  text: { marginVertical: 40, fontSize: 32, lineHeight: 50, textAlign: 'center', color: '#333333' },
  button: { width: 422 },
})
