import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { InviteExperienceModal } from '@/components/invite-experience-modal'
import { UpgradeModal } from '@/components/upgrade-modal'
import { VipRightsModal } from '@/components/VipRightsModal'
import { sheet } from '@/core/sheet'

const names = ['开通会员', '晋级', '新手任务']

export function PracticePrompts() {
  const [shown, setShown] = useState('')
  const close = () => setShown('')
  return (
    <View style={s.row}>
      {names.map((name) => (
        <Pressable key={name} role="button" style={s.button} onPress={() => setShown(name)}>
          <Text style={s.label}>{name}</Text>
        </Pressable>
      ))}
      <VipRightsModal show={shown === '开通会员'} sourcePage="practise" onBcakdropPress={close} />
      <UpgradeModal show={shown === '晋级'} text="计算小能手" onBcakdropPress={close} />
      <InviteExperienceModal isShow={shown === '新手任务'} cancelHandle={close} />
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', gap: 24, paddingHorizontal: 32 },
  button: { paddingVertical: 20, paddingHorizontal: 32, borderRadius: 40, backgroundColor: '#E5F5FF' },
  label: { fontSize: 28, color: '#00A2FF' },
})
