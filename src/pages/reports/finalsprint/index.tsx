/*
 * Puts the sprint page together: a banner, the sprint paper, the special tests and the videos, all
 * for the user's current textbook. The cards only report which test was chosen, and this page
 * decides what happens next. Both kinds of test go through `start`, which lets members into the
 * test and shows others the membership offer.
 */
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugePageTime } from '@/analytics/pageHooks'
import { TestId } from '@/core/learning/mockTests'
import { useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import { ReportScreen } from '../ReportScreen'
import { ReviewBlock } from './ReviewBlock'
import { type SpecialTest, sprintPaperOf } from './rules'
import { SpecialTestCard } from './SpecialTestCard'
import { SprintCard } from './SprintCard'

export default function FinalSprintPage() {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const isVip = useIsMember()
  // Shared by the analytics of this page and of `ReviewBlock`, so both describe the user with the
  // same keys.
  const viewer = { 登录状态: isLogin ? '已登录' : '未登录', 会员状态: isVip ? '高级会员' : '非会员' }
  useZhugePageTime('停留_期末冲刺页', { isLogin })

  // The test itself opens in `webContent`, identified by `evaluate_id` and `unitid`.
  const start = (evaluate_id: number, unitid: number) =>
    isVip
      ? navigate('webContent', { test: true, evaluate_id, unitid })
      : offerMembership(() => navigate('webContentActivity', { 来源: '期末冲刺页' }))
  // Login is asked for before membership, so a logged-out user sees the login instead of the
  // offer. The sprint paper belongs to no single unit and passes 0.
  const startSprint = () => (isLogin ? start(sprintPaperOf(book.term), 0) : goLogin('期末冲刺'))
  const startSpecial = ({ evaluate_id, unitid }: SpecialTest) => {
    // Publisher 1 has no prefix and others get "R". Unit 2 of term 3 gives "3-2" for publisher 1,
    // and the final test of another publisher gives "R3-final".
    const name = `${book.publisher === 1 ? '' : 'R'}${book.term}-${evaluate_id === TestId.final ? 'final' : unitid}`
    // Tracked before `start`, so the choice counts even if the user ends up at the membership
    // offer.
    track('点击_期末冲刺列表页_选择测试', { ...viewer, '学期&测试名称': name, 来源: '期末冲刺列表页' })
    start(evaluate_id, unitid)
  }

  return (
    <ReportScreen header={{ title: '期末冲刺', isCenter: true }}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.body}>
        <View style={[s.banner, gradient('100deg, #FFE169, #FFB02E')]}>
          <Text style={s.slogan}>查漏补缺，冲刺满分</Text>
          <Image source={rocket} style={s.rocket} />
        </View>
        <SprintCard book={book} onTest={startSprint} />
        <SpecialTestCard term={book.term} onTest={startSpecial} />
        <ReviewBlock book={book} viewer={viewer} />
      </ScrollView>
    </ReportScreen>
  )
}

const s = sheet({
  body: { gap: 28, paddingTop: 12, paddingBottom: 48 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 150,
    marginHorizontal: SIDE_SPACE,
    paddingHorizontal: 40,
    borderRadius: 40,
    backgroundColor: '#FFC400',
  },
  slogan: { fontSize: hd(46, 56), fontWeight: 'bold', color: colors.brown },
  rocket: { width: 120, height: 120 },
})
