import { useState } from 'react'
import { TextInput, View } from 'react-native'
import { quoted } from '@/bridge/startScript'
import { TitledPage } from '@/bridge/TitledPage'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { PillButton } from '@/components/ui/controls/PillButton'
import { webFrontBaseURLList } from '@/core/api/http'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

const testPage = `${webFrontBaseURLList.test}Test`

/** Script that logs to the page's console whether its browser engine is too old for the game. */
const engineReport = `
var engine = /Chrome\\/(\\d+)/.exec(navigator.userAgent);
var version = engine ? Number(engine[1]) : 0;
console.log(version, version < 61);`

/** For testers: any page by its address, with the bridge to try. */
export default function WebContentProPage() {
  const { 来源: from } = useParams('webContentPro')
  const { isLogin } = useVisitor()
  const [typed, setTyped] = useState('')
  const [address, setAddress] = useState('')

  const page = usePage({
    host: 'webContentPro',
    address: address || testPage,
    before: engineReport,
    globals: { __isLogin__: String(isLogin), __fromWhere__: quoted(from) },
  })

  return (
    <TitledPage title="Tavrin" onBack={page.goBack} page={page}>
      <View style={s.row}>
        <TextInput
          multiline
          allowFontScaling={false}
          placeholder="（链接地址）"
          placeholderTextColor={colors.textHint}
          value={typed}
          onChangeText={setTyped}
          style={s.box}
        />
        <PillButton text="确定" fontSize={28} onPress={() => setAddress(typed)} style={s.button} />
      </View>
    </TitledPage>
  )
}

const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    height: 90,
    borderBottomWidth: 1,
    borderColor: '#ccc',
    backgroundColor: '#f5f5f5',
  },
  box: {
    width: '70%',
    height: 70,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.textHint,
    borderRadius: 8,
    backgroundColor: colors.white,
    fontSize: 24,
    textAlignVertical: 'top',
  },
  button: { width: '20%', height: 70 },
})
