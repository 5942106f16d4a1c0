/*
 * Lists four environments as switches, of which the one matching the store's env is lit. Turning a
 * switch on goes through switchEnvironment, whereas turning one off dispatches an empty env and
 * touches nothing else. The switches hold no choice of their own here: each gets its checked value
 * from the store.
 */
import { Text, View } from 'react-native'
import { ToggleSwitch } from '@/components/ui/controls/ToggleSwitch'
import { selectEnv, setEnv, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { switchEnvironment } from './switchEnvironment'

/**
 * The const assertion keeps each env a literal type instead of a plain string. The env values also
 * serve as React keys, so they must stay distinct.
 */
const environments = [
  { env: 'test', label: '测试环境：' },
  { env: 'dev', label: '开发环境：' },
  { env: 'staging', label: '预发布环境：' },
  { env: 'product', label: '正式环境：' },
] as const

/** For testers. The navigator draws this screen's header. */
export default function EnvConfigPage() {
  const dispatch = useAppDispatch()
  // Since the env values differ, one row at most can match. With 'staging' just the third switch
  // is lit, and with '' none is.
  const current = useAppSelector(selectEnv)
  return (
    <View style={s.page}>
      <View style={s.card}>
        {environments.map(({ env, label }) => (
          <View key={env} style={s.row}>
            <Text style={s.label}>{label}</Text>
            <ToggleSwitch
              aria-label={label}
              firstChangeAlway
              checked={current === env}
              onValueChange={(isOn) => (isOn ? switchEnvironment(env) : dispatch(setEnv('')))}
              width={scaleSize(110)}
              height={scaleSize(60)}
              background={colors.primary}
              falseBackground="#C9D1DA"
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const s = sheet({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.page },
  card: { width: 600, paddingVertical: 24, paddingHorizontal: 48, borderRadius: 40, backgroundColor: colors.card },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 112 },
  label: { fontSize: 32, fontWeight: 'bold', color: colors.text },
})
