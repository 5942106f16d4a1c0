import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { DeblockStarModal } from '@/components/deblock-star-modal'
import { sheet } from '@/core/sheet'

const variants = {
  登录: { isLoginTips: true },
  换一句话: { isLoginTips: true, tips: '登录解锁更多有趣体验' },
  奖品: {},
}

export function LoginPrompt() {
  const [shown, setShown] = useState('')
  return (
    <View style={s.row}>
      {Object.entries(variants).map(([name, props]) => (
        <View key={name}>
          <Pressable role="button" style={s.button} onPress={() => setShown(name)}>
            <Text style={s.label}>{name}</Text>
          </Pressable>
          <DeblockStarModal isShow={shown === name} from="组件" cancelHandle={() => setShown('')} {...props} />
        </View>
      ))}
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', gap: 24, paddingHorizontal: 32 },
  button: { paddingVertical: 20, paddingHorizontal: 32, borderRadius: 40, backgroundColor: '#E5F5FF' },
  label: { fontSize: 28, color: '#00A2FF' },
})
