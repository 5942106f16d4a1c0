import type { ReactNode } from 'react'
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native'
import type { ExposureTracker } from '../exposure'

type Props = { code: number; exposure: ExposureTracker; contentStyle?: StyleProp<ViewStyle>; children: ReactNode }

/** A section's horizontal list. It reports its width and offset for the exposure of its cards. */
export const Row = ({ code, exposure, contentStyle, children }: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    scrollEventThrottle={50}
    contentContainerStyle={contentStyle}
    onLayout={({ nativeEvent }) => exposure.onRow(code, { size: nativeEvent.layout.width })}
    onScroll={({ nativeEvent }) => exposure.onRow(code, { start: nativeEvent.contentOffset.x })}
  >
    {children}
  </ScrollView>
)
