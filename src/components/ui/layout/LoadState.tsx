import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { ActivityIndicator, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { probeServer, repeatFailed } from '@/core/api/cache'
import type { RequestState } from '@/core/api/useRequest'
import { useIsOnTop } from '@/core/navigation/useIsOnTop'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

const MASCOT_SIZE = hd(240, 340)

/** Of the background that it stands on. */
type Tone = { tone?: 'light' | 'dark' }

type Props<Data> = Tone & {
  request: RequestState<Data>
  /** Shown instead of the children when there is nothing: a text for the mascot to say, or a view of its own. */
  empty?: ReactNode
  /** By default, a list without items is empty. */
  isEmpty?: (data: Data) => boolean
  children: (data: Data) => ReactNode
}

const hasNoItems = (data: unknown) => Array.isArray(data) && data.length === 0

/** Renders a request: a spinner, a failure with its retry, the empty state, or the data. */
export function LoadState<Data>({ request, empty, isEmpty = hasNoItems, tone, children }: Props<Data>) {
  const { hasFailed, isFetching, reload } = request
  // Where a server means "nothing", some responses hold a null.
  const data = request.data ?? undefined
  if (data === undefined && isFetching) return <Spinner tone={tone} />
  if (data === undefined && hasFailed) return <LoadFailure tone={tone} onRetry={reload} />
  // Without data at this point, the request is disabled or has found nothing.
  if (data === undefined || (empty !== undefined && isEmpty(data))) {
    return typeof empty === 'string' ? <EmptyState tone={tone} text={empty} /> : empty
  }
  return children(data)
}

export const Spinner = ({ tone }: Tone) => (
  <View style={s.centre}>
    <ActivityIndicator
      accessibilityLabel="加载中"
      size="large"
      color={tone === 'dark' ? colors.white : colors.primary}
    />
  </View>
)

/** What fails together comes back together: one press repeats the other failed requests, too. */
const retryAll = (onRetry: () => void) => {
  onRetry()
  repeatFailed()
}

/** Belongs to a failure that shows in place of data. Else the screen might not ask the server for minutes. */
function ServerProbe() {
  const isOnTop = useIsOnTop()
  const probe = useEffectEvent(() => isOnTop() && probeServer())
  useEffect(() => {
    const timer = setInterval(probe, 10_000)
    return () => clearInterval(timer)
  }, [])
  return null
}

export const LoadFailure = ({ tone, onRetry }: Tone & { onRetry: () => void }) => (
  <View style={s.centre}>
    <Mascot mood="comforting" size={MASCOT_SIZE} />
    <Text style={[s.text, tone === 'dark' && s.onDark]}>网络开小差了</Text>
    <PillButton text="刷新" fontSize={32} onPress={() => retryAll(onRetry)} style={s.retry} />
    <ServerProbe />
  </View>
)

/** A spinner or a retry in one row, for a list inside a form. */
export const LoadRow = ({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) => (
  <View style={s.row}>
    {isLoading ? (
      <ActivityIndicator accessibilityLabel="加载中" color={colors.primary} />
    ) : (
      <>
        <Text style={s.text}>网络开小差了</Text>
        <PillButton text="刷新" kind="pale" fontSize={28} onPress={() => retryAll(onRetry)} style={s.rowRetry} />
        <ServerProbe />
      </>
    )}
  </View>
)

export const EmptyState = ({ tone, text }: Tone & { text: string }) => (
  <View style={s.centre}>
    <Mascot mood="thinking" size={MASCOT_SIZE} />
    <Text style={[s.text, tone === 'dark' && s.onDark]}>{text}</Text>
  </View>
)

const s = sheet({
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 48 },
  text: { fontSize: hd(30, 34), color: colors.textSecondary, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24, minHeight: 96 },
  rowRetry: { height: 72, paddingHorizontal: 40 },
  onDark: { color: colors.white },
  retry: { width: 320, height: 88, marginTop: 16 },
})
