/*
 * Shows one free gift as a card with a title, an underlined description and a claim button. The
 * texts come from the home data, or from a built-in offer while that has none. A press goes the
 * same way for either: it is reported first, and then the WeChat mini program is opened.
 */
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import { gradient } from '@/platform/gradient'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CardSection } from './Section'
import { Touchable } from './Touchable'

/**
 * Stands in for the server's offer as a whole, not field by field: an offer that arrives without a
 * `desc` gets no text from here.
 */
const builtIn = { title: '秋天的第一份开学礼包', desc: '含各年级重难点总结\t38种解题秘技', btn_name: '免费领取' }

/**
 * Reports before it opens WeChat, so a press is counted even when the mini program can't be
 * opened.
 */
function claim() {
  reportHomeClick('推荐位', '福利推荐_免费领取')
  // It shows its own toast when WeChat is missing.
  goWXMiniProgram(SERVICE_PATH).catch(() => {})
}

export function Welfare() {
  const { title, desc, btn_name } = useHomeData('welfare') ?? builtIn
  return (
    <CardSection>
      <View style={[s.card, gradient('#D9F1FF, #F5FBFF')]}>
        <View style={s.texts}>
          <Text numberOfLines={1} style={s.title}>
            {title}
          </Text>
          <View style={s.marked}>
            <View style={s.marker} />
            <Text numberOfLines={1} style={s.desc}>
              {desc}
            </Text>
          </View>
        </View>
        <Touchable onPress={claim} style={[s.button, gradient('#FFB347, #FF6E0D')]}>
          <Text numberOfLines={1} style={s.buttonText}>
            {btn_name}
          </Text>
        </Touchable>
      </View>
    </CardSection>
  )
}

/**
 * `marked` shrinks to the width of its text, so the absolute `marker` strip underlines just the
 * words. The marker is rendered before the text and therefore lies behind it. `maxWidth` lets a
 * long description be cut off instead of pushing into the button.
 */
const s = sheet({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 140, paddingHorizontal: 32, borderRadius: 32 },
  texts: { flex: 1, gap: 6 },
  title: { fontSize: 32, fontWeight: 'bold', color: colors.primary },
  marked: { alignSelf: 'flex-start', maxWidth: '100%' },
  marker: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 12, backgroundColor: '#FFEAC0' },
  desc: { fontSize: 24, lineHeight: 34, color: colors.textSecondary },
  button: { width: 168, height: 80, alignItems: 'center', justifyContent: 'center', borderRadius: 40 },
  buttonText: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
