/*
 * Shows a spinner or a failure text with a button, by `isLoading` alone. It keeps no state: after
 * `onRetry` the spinner returns only once the parent sets `isLoading` again.
 */
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { hd } from '@/core/scaling'
import { sheet } from '@/core/sheet'

/** Stands where choices should: waits for them, and offers to ask again when they didn't come. */
export const MissingList = ({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) =>
  isLoading ? (
    <ActivityIndicator aria-label="加载中" color="#00A2FF" style={s.row} />
  ) : (
    <View style={s.row}>
      <Text style={s.text}>网络开小差了</Text>
      <Pressable role="button" onPress={onRetry} style={({ pressed }) => [s.button, pressed && s.pressed]}>
        <Text style={s.buttonText}>刷新</Text>
      </Pressable>
    </View>
  )

/**
 * `row` styles both states, so the place is at least 72 high whether it holds the spinner or the
 * button.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24, minHeight: 72 },
  text: { fontSize: hd(28, 26), color: '#999999' },
  button: { paddingVertical: 16, paddingHorizontal: 40, borderRadius: 36, backgroundColor: '#E5F5FF' },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: hd(28, 26), color: '#00A2FF' },
})
