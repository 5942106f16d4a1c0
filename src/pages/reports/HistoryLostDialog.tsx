/*
 * Tells the child that the attempt's data is gone and goes back on confirmation.
 */
import { Image } from 'expo-image'
import { useState } from 'react'
import { Text } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { useBack } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import tubiaotanchuang from '../assets/tubiaotanchuang.svg'

/** Shown when the server has lost the attempt. Its button leaves the report. */
export function HistoryLostDialog({ isLost }: { isLost: boolean }) {
  // `isLost` belongs to the parent and stays true after the press, so closing needs a flag of its
  // own. It is never reset: once closed, the dialog stays closed until the component is mounted
  // anew.
  const [isClosed, setIsClosed] = useState(false)
  const back = useBack()
  const leave = () => {
    setIsClosed(true)
    back()
  }
  return (
    <DialogCard isVisible={isLost && !isClosed} style={s.card}>
      <Image source={tubiaotanchuang} style={s.picture} />
      <Text style={s.text}>{'不好意思，历史数据丢失\n请重新测试~'}</Text>
      <PillButton text="确定" onPress={leave} style={s.button} />
    </DialogCard>
  )
}

/**
 * With no top padding on the card, the margin of -52 lifts the picture over its upper edge.
 */
const s = sheet({
  card: { width: 654, paddingTop: 0 },
  picture: { width: 156, height: 178, marginTop: -52 },
  text: { marginVertical: 40, fontSize: 32, lineHeight: 50, textAlign: 'center', color: colors.text },
  button: { width: 422 },
})
