import { useIsFocused } from '@react-navigation/native'
import { Text } from 'react-native'
import { BubbleTip } from '@/components/bubble-tip'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import type { Lesson } from '../catalogue'
import { courseColors } from '../courseColors'
import { PracticeCard } from '../PracticeCard'

type Props = { lesson: Lesson; isOpen: boolean; onPress: () => void }

/** The practice card, with the rank points that a perfect practice still earns. */
export function TopicPracticeCard(props: Props) {
  const reward = props.lesson.rewards?.question
  const tip = (
    <BubbleTip show={Boolean(reward && !reward.is_received)} style={s.tip} arrowStyle={s.arrow}>
      <Text style={s.text}>
        全部答对<Text style={s.points}>+{numberOf(reward?.points)}排位积分</Text>
      </Text>
    </BubbleTip>
  )
  return <PracticeCard {...props} closedText="去解锁" isActive={useIsFocused()} tip={tip} />
}

const s = sheet({
  tip: { position: 'absolute', top: -16, right: 16, boxShadow: '0 1px 5px rgba(38, 35, 68, 0.15)' },
  arrow: { left: 'auto', right: 68 },
  text: { fontSize: 22, lineHeight: 30, color: courseColors.ink },
  points: { fontWeight: 'bold', color: '#D9560B' },
})
