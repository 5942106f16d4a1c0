import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { TextTag } from '@/components/ui/controls/TextTag'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { useHomeData } from '../data'
import { TitledSection } from './Section'
import { Touchable } from './Touchable'

export function FrequentWrongQuestion() {
  const question = useHomeData('wrongQuestion')
  if (!question?.name) return null
  const { id, name, nums, question_id, do_type, answer, status, name_id } = question
  const open = () =>
    navigate('webContentVideo', {
      type: 'wrongNote',
      来源: '高频易错题',
      questionId: question_id,
      do_type,
      answer,
      status,
      name_id,
      id,
    })

  return (
    <TitledSection icon={target} title="高频易错题" onMore={() => navigate('newWrongNote', {})}>
      <Touchable onPress={open} style={s.row}>
        <View style={[s.tile, gradient('#FFF3D6, #FFDFA6')]}>
          <Image source={memo} style={s.picture} />
        </View>
        <View style={s.about}>
          <Text numberOfLines={2} style={s.name}>
            {name}
          </Text>
          <TextTag text={`${switchNumUnit(numberOf(nums))}人做错过`} color={colors.attention} testStyle={s.count} />
        </View>
      </Touchable>
    </TitledSection>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, paddingHorizontal: 32 },
  tile: { padding: 22, borderRadius: 24 },
  picture: { width: 96, height: 96 },
  about: { flex: 1, alignItems: 'flex-start', gap: 12 },
  name: { fontSize: 28, lineHeight: 40, color: colors.text },
  count: { fontSize: 24 },
})
