/*
 * Shows one row in place of a list: a spinner while `isLoading`, else a failure text with a button
 * that calls `onRetry`. It holds no state, so the spinner returns only when the owner sets
 * `isLoading` again.
 */
import { ActivityIndicator, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** Stands where choices should: waits for them, and offers to ask again when they didn't come. */
export const MissingList = ({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) =>
  isLoading ? (
    <ActivityIndicator accessibilityLabel="加载中" color="#00A2FF" style={s.row} />
  ) : (
    <View style={s.row}>
      <Text style={s.text}>网络开小差了</Text>
      <PillButton text="刷新" kind="pale" fontSize={hd(28, 26)} onPress={onRetry} style={s.button} />
    </View>
  )

/**
 * The row's minimum height equals the button's, so switching between the two states doesn't move
 * what lies below.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24, minHeight: 72 },
  text: { fontSize: hd(28, 26), color: '#999999' },
  button: { height: 72, paddingHorizontal: 40 },
})
