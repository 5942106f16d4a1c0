/*
 * A link under a report that records the tap and then opens the feedback, giving both the same
 * source, '结算页', so the two can be matched.
 */
import { Pressable, Text } from 'react-native'
import { track } from '@/analytics/events'
import { goFeedBack } from '@/core/navigation/feedBack'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

function tellProblem() {
  track('点击_其他问题反馈入口', { 来源: '结算页' })
  goFeedBack('结算页')
}

export const FeedbackLink = () => (
  <Pressable role="link" onPress={tellProblem} style={s.link}>
    <Text style={s.text}>问题反馈{'>>'}</Text>
  </Pressable>
)

const s = sheet({
  link: { alignSelf: 'center', marginTop: 16, paddingVertical: 16, paddingHorizontal: 32 },
  text: { fontSize: 28, color: colors.white },
})
