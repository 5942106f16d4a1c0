/*
 * Lets a tester see and change the stored analytics address, either with a switch between two
 * built-in ones or by typing. Loading and saving both go through `show`, which sets the field and
 * the switch together from one full address. The field holds display text, so `confirm` turns it
 * back into a real address with `meant` before saving. The full address goes to storage, never its
 * masked form for a built-in one.
 */
import { useEffect, useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { collectors } from '@/analytics/sensors'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ToggleSwitch } from '@/components/ui/controls/ToggleSwitch'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { Screen } from '@/components/ui/layout/Screen'
import { back } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { BUILD_ENV, settings } from '@/core/settings'
import { loadOr, storage } from '@/core/storage'
import { colors } from '@/core/style/colors'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

const own = Object.values(collectors)
/**
 * Replaces the first occurrence of the key; an address that doesn't contain it comes back
 * unchanged.
 */
const withoutKey = (address: string) => address.replace(settings.collectorAppKey, '********')

/** Built-in URLs are displayed with their key masked and unmasked on save. Any other text is used as is. */
const shown = (address: string) => (own.includes(address) ? withoutKey(address) : address)
/**
 * Masks each built-in address and compares it with the text, so only an exact match gets its key
 * back. Once a single character is edited, nothing matches and the text itself is the address.
 */
const meant = (text: string) => own.find((address) => withoutKey(address) === text) ?? text

/** For testers: where the app sends its analytics from the next start on. */
export default function SensorsSettingPage() {
  const [text, setText] = useState('')
  // A first guess from the build, used until the stored address arrives and `show` corrects it.
  const [isProduct, setIsProduct] = useState(BUILD_ENV === 'product')

  const show = (address: string) => {
    setText(shown(address))
    // Decided by the address alone, not the build: a typed address turns the switch off even in a
    // product build.
    setIsProduct(address === collectors.product)
  }
  // Runs once on mount. The build's default is only displayed here; it isn't written to storage
  // until someone saves.
  useEffect(() => {
    loadOr('sensorsUrl', collectors[BUILD_ENV === 'product' ? 'product' : 'test']).then(show)
  }, [])

  // Takes a full address, not display text. The page changes at once, while the toast waits for
  // the write, so a failed save is never announced as a success.
  const save = async (address: string) => {
    show(address)
    const isSaved = await storage.save({ key: 'sensorsUrl', data: address, expires: null })
    if (isSaved) ToastCustom('设置成功,重启app后生效!', 2000)
  }
  const confirm = () => {
    // Only the empty string is refused; text made of spaces is saved as it is.
    if (text) save(meant(text))
    else ToastCustom('初始化地址不可为空!', 2000)
  }

  // Turning the switch saves immediately, whereas typing changes only the field: the switch keeps
  // its position until the button is pressed and `show` runs.
  return (
    <Screen edges={['top']}>
      <View style={[s.bar, { paddingHorizontal: LEFT_SPACE }]}>
        <BackArrow size={36} color={colors.text} onPress={back} style={s.back} />
      </View>
      <View style={[s.content, { paddingHorizontal: LEFT_SPACE }]}>
        <View style={s.row}>
          <Text style={s.label}>快速切换</Text>
          <View style={s.choice}>
            <Text style={s.product}>正式环境</Text>
            <ToggleSwitch
              aria-label="正式环境"
              firstChangeAlway
              checked={isProduct}
              onValueChange={(isOn) => save(isOn ? collectors.product : collectors.test)}
              width={scaleSize(110)}
              height={scaleSize(48)}
              background={colors.primary}
              falseBackground="#E4E9EE"
              falseBordercolor="#B8C2CC"
            />
          </View>
        </View>
        <Text style={s.label}>手动输入</Text>
        <View style={s.row}>
          <TextInput
            multiline
            aria-label="手动输入"
            placeholder="（神策初始化地址）"
            placeholderTextColor="#C1C7C9"
            autoCapitalize="none"
            autoCorrect={false}
            value={text}
            onChangeText={setText}
            style={s.field}
          />
          <PillButton text="确定" onPress={confirm} style={s.confirm} />
        </View>
      </View>
    </Screen>
  )
}

/**
 * The field's 75% and the button's 21% leave 4% of the row as the gap between them.
 */
const s = sheet({
  bar: { height: 110, justifyContent: 'center', backgroundColor: colors.white },
  back: { alignSelf: 'flex-start', paddingVertical: 24, paddingRight: 48 },
  content: { flex: 1, gap: 32, paddingTop: 48, backgroundColor: colors.page },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { fontSize: 30, fontWeight: '600', color: colors.text },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  product: { fontSize: 28, color: colors.primary },
  field: {
    width: '75%',
    minHeight: 240,
    padding: 24,
    borderRadius: 24,
    backgroundColor: colors.white,
    fontSize: hd(28, 30),
    lineHeight: 42,
    color: colors.text,
    textAlignVertical: 'top',
  },
  confirm: { width: '21%', height: 88 },
})
