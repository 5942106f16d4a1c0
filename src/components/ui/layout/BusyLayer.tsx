/*
 * Fills the parent it is mounted in with a dimmed, centred spinner, so its place in the tree
 * decides what it covers; `label` is for screen readers.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { colors } from '@/core/style/colors'

/** A full-screen spinner that blocks touches. */
export const BusyLayer = ({ label = '加载中' }: { label?: string }) => (
  <View role="progressbar" aria-label={label} style={[StyleSheet.absoluteFill, s.layer]}>
    <ActivityIndicator size="large" color={colors.white} />
  </View>
)

const s = StyleSheet.create({
  layer: { zIndex: 100, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.6)' },
})
