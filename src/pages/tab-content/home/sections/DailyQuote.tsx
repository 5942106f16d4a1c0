import speech from '@lobehub/fluent-emoji-3d/assets/1f4ac.webp'
import { Text } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { useHomeData } from '../data'
import { TitledSection } from './Section'

export function DailyQuote() {
  const quote = useHomeData('quote')
  if (!quote) return null
  return (
    <TitledSection icon={speech} title="每日一句" style={gradient('135deg, #E3F4FF, #FFFFFF 55%, #FFF4DE')}>
      <Text style={s.text}>{quote.text}</Text>
      <Text style={[s.text, s.author]}>—— {quote.name}</Text>
    </TitledSection>
  )
}

const s = sheet({
  text: { paddingHorizontal: 32, fontSize: 28, lineHeight: 44, color: colors.textSecondary },
  author: { marginTop: 12, textAlign: 'right' },
})
