import Check from 'lucide-react-native/icons/check'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { type AgreementType, openAgreement } from '@/core/navigation/agreements'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

const agreements: [AgreementType, string][] = [
  [1, '使用协议'],
  [3, '隐私政策'],
  [2, '儿童隐私协议'],
]

type AgreementRowProps = { isAgreed: boolean; onChange: (isAgreed: boolean) => void }

export const AgreementRow = ({ isAgreed, onChange }: AgreementRowProps) => (
  <View style={s.row}>
    <Pressable
      role="checkbox"
      aria-label="同意"
      aria-checked={isAgreed}
      hitSlop={scaleSize(16)}
      onPress={() => onChange(!isAgreed)}
      style={s.agree}
    >
      <View style={[s.box, isAgreed && s.ticked]}>
        {isAgreed && <LineIcon of={Check} size={hd(24, 32)} strokeWidth={4} color={colors.white} />}
      </View>
      <Text style={s.text}>同意</Text>
    </Pressable>
    {agreements.map(([type, name]) => (
      <Pressable key={type} role="link" hitSlop={scaleSize(12)} onPress={() => openAgreement(type)}>
        <Text style={[s.text, s.link]}>{name}</Text>
      </Pressable>
    ))}
  </View>
)

export const MoreWays = ({ children }: { children: ReactNode }) => (
  <View style={s.more}>
    <Text style={s.text}>——— 更多登录方式 ———</Text>
    <View style={s.ways}>{children}</View>
  </View>
)

type WayProps = { name: string; color: string; onPress: () => void; children: ReactNode }

/** A round icon button for an alternative login method. */
export const Way = ({ name, color, onPress, children }: WayProps) => (
  <Pressable
    role="button"
    aria-label={name}
    onPress={() => onPress()}
    style={({ pressed }) => [s.way, { backgroundColor: color, opacity: pressed ? 0.7 : 1 }]}
  >
    {children}
  </Pressable>
)

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  agree: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: {
    width: hd(32, 44),
    height: hd(32, 44),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 22,
    borderColor: '#C1C6C9',
  },
  ticked: { borderColor: colors.primary, backgroundColor: colors.primary },
  text: { fontSize: hd(24, 34), lineHeight: hd(36, 48), color: colors.textHint },
  link: { color: colors.textSecondary, textDecorationLine: 'underline' },
  more: { alignItems: 'center', gap: 32, paddingTop: 48 },
  ways: { flexDirection: 'row', gap: 64 },
  way: { width: hd(88, 120), height: hd(88, 120), alignItems: 'center', justifyContent: 'center', borderRadius: 60 },
})
