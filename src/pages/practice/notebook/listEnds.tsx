import ArrowDown from 'lucide-react-native/icons/arrow-down'
import { ActivityIndicator, Animated, Pressable, Text } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { PULL_DISTANCE } from './useEdgePull'

type Pulled = { pull: Animated.Value }

const between = (pull: Animated.Value, inputRange: number[], outputRange: number[] | string[]) =>
  pull.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })

const Arrow = () => <LineIcon of={ArrowDown} size={32} color={colors.textHint} />

/** An arrow above the list that turns over once letting go will fold the sheet. */
export const WrongNoteRefreshHeader = ({ pull }: Pulled) => (
  <Animated.View style={[s.header, { height: between(pull, [0, PULL_DISTANCE], [0, PULL_DISTANCE]) }]}>
    <Animated.View style={{ transform: [{ rotate: between(pull, [50, PULL_DISTANCE], ['0deg', '180deg']) }] }}>
      <Arrow />
    </Animated.View>
  </Animated.View>
)

const TITLES = {
  waiting: '上拉加载更多',
  pulled: '松开加载更多',
  loading: '正在加载数据...',
  abandoned: '放弃加载更多',
  loaded: '加载完成',
  ended: '已经到底啦',
}
export type FooterState = keyof typeof TITLES

export const WrongNoteLoadingFooter = ({
  pull,
  state,
  onPress,
}: Pulled & { state: FooterState; onPress: () => void }) => (
  <Pressable role="button" disabled={state === 'ended'} onPress={onPress} style={s.footer}>
    {state === 'loading' || state === 'loaded' ? (
      <ActivityIndicator color={colors.textHint} />
    ) : (
      <Animated.View style={{ transform: [{ rotate: between(pull, [-PULL_DISTANCE, -45], ['0deg', '180deg']) }] }}>
        <Arrow />
      </Animated.View>
    )}
    <Text style={s.title}>{TITLES[state]}</Text>
  </Pressable>
)

const s = sheet({
  header: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    height: 100,
    marginBottom: 34,
  },
  title: { fontSize: 26, color: colors.textSecondary },
})
