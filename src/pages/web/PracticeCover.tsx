import { View } from 'react-native'
import { selectingQuestionsAnimation } from '@/animations'
import { AnimationView } from '@/components/ui/AnimationView'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** Shown while a practice loads its questions. */
export const PracticeCover = () => (
  <View style={s.cover}>
    <AnimationView source={selectingQuestionsAnimation} contentStyle={s.animation} />
  </View>
)

const s = sheet({
  cover: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: '100%',
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  animation: { width: hd(800, 1200) },
})
