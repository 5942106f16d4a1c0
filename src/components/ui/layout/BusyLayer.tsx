import { ActivityIndicator, StyleSheet, View } from 'react-native'

/** Covers the screen while something is under way. */
export const BusyLayer = ({ label = '加载中' }: { label?: string }) => (
  <View role="progressbar" aria-label={label} style={[StyleSheet.absoluteFill, s.layer]}>
    <ActivityIndicator size="large" color="#FFFFFF" />
  </View>
)

const s = StyleSheet.create({
  layer: { zIndex: 100, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.6)' },
})
