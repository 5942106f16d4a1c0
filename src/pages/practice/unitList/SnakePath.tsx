import { StyleSheet } from 'react-native'
import Svg, { G, Path } from 'react-native-svg'
import { scaleSize } from '@/core/style/scaling'
import { connectorOf, PATH_WIDTH, ROW } from './rules'

const dashes = { fill: 'none', stroke: '#2d456d', strokeDasharray: [5, 5] }

/** The dashed path between units. */
export function SnakePath({ rows }: { rows: number }) {
  const height = rows * ROW
  return (
    <Svg
      width={scaleSize(PATH_WIDTH)}
      height={scaleSize(height)}
      viewBox={`0 0 ${PATH_WIDTH} ${height}`}
      style={StyleSheet.absoluteFill}
    >
      {Array.from({ length: rows }, (_, row) => {
        const { lines, corner } = connectorOf(row)
        return (
          <G key={lines + row} x={84} y={144 + row * 288}>
            <Path d={lines} strokeWidth={4} {...dashes} />
            <Path d={corner} strokeWidth={2} {...dashes} />
          </G>
        )
      })}
    </Svg>
  )
}
