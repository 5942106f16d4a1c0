/*
 * Lays posters out in a wrapping grid and tells the exposure tracker where they are. The grid
 * reports its own offset, each cell its layout inside the grid, and each cover that it has loaded,
 * so a cell's place follows from the first two together. Callers supply plain data with a ready
 * footer and press handler; the grid itself knows nothing of what a poster opens.
 */
import { clamp } from 'es-toolkit/math/clamp'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd, IS_HD } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import type { ExposureTracker } from '../exposure'
import { ServerPicture } from './ServerPicture'
import { Touchable } from './Touchable'

type Poster = {
  /**
   * Both the React key and the name under which the tracker hears of the poster, so it has to be
   * unique within a grid.
   */
  id: string | number
  name: string
  cover?: string
  /** The user's progress, 0 to 100. */
  percent?: number
  /** A dark label over the cover's lower edge. */
  label?: { text: string; icon?: ReactNode; side: 'left' | 'right' }
  /**
   * Rendered below the name and inside the button, so it belongs to the poster's press area.
   */
  footer?: ReactNode
  onPress: () => void
}

type Props = { code: number; exposure: ExposureTracker; posters: Poster[] }

/** Two posters to a row, three on tablets, where empty cells keep the last row aligned. */
export function PosterGrid({ code, exposure, posters }: Props) {
  // Seven posters leave 7 % 3 = 1 in the last row and need 3 - 1 = 2 empty cells. For six, 3 - 0 =
  // 3 would add a whole empty row, which the outer `% 3` turns into 0. Without them
  // `space-between` would push two last posters to the outer edges.
  const emptyCells = IS_HD ? (3 - (posters.length % 3)) % 3 : 0
  return (
    <View style={s.grid} onLayout={({ nativeEvent }) => exposure.onGrid(code, nativeEvent.layout.y)}>
      {posters.map(({ id, name, cover, percent, label, footer, onPress }, at) => (
        <Touchable
          key={id ?? at}
          onPress={onPress}
          onLayout={({ nativeEvent }) => exposure.onItem(code, id, nativeEvent.layout)}
          style={s.cell}
        >
          <ServerPicture source={cover} onLoad={() => exposure.onCover(code, id)} style={s.poster}>
            {label && (
              <View style={[s.label, s[label.side]]}>
                {label.icon}
                <Text style={s.labelText}>{label.text}</Text>
              </View>
            )}
            <View style={s.track}>
              <View style={[s.progress, { width: `${clamp(numberOf(percent), 0, 100)}%` }]} />
            </View>
          </ServerPicture>
          <Text numberOfLines={2} style={s.name}>
            {name}
          </Text>
          {footer}
        </Touchable>
      ))}
      {Array.from({ length: emptyCells }, (_, at) => (
        <View key={at} style={[s.cell, s.poster]} />
      ))}
    </View>
  )
}

/**
 * `left` and `right` are looked up by `label.side`, so their names must match that type. The
 * label's `bottom` of 16 keeps it clear of the progress track, which is 8 high.
 */
const s = sheet({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 24,
    paddingHorizontal: 32,
  },
  // Tablets have room for a larger poster of the same shape.
  cell: { width: hd(300, 372) },
  poster: { height: hd(200, 248), borderRadius: 20 },
  label: {
    position: 'absolute',
    bottom: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  left: { left: 10 },
  right: { right: 10 },
  labelText: { fontSize: 22, lineHeight: 36, color: colors.white },
  track: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 8, backgroundColor: '#D9D9D9' },
  progress: { height: 8, backgroundColor: colors.primary },
  name: { marginTop: 10, fontSize: 28, lineHeight: 40, color: colors.text },
})
