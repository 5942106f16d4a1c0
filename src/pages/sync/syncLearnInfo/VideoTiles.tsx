/*
 * Shows a part's videos as a horizontal strip of tiles and reports the index of the pressed one.
 * The parent owns both the selection and the playing state, which reach the selected tile as a
 * green border and a playing mark.
 */
import CirclePlay from 'lucide-react-native/icons/circle-play'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { PlayingMark } from '@/components/ui/PlayingMark'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { LoadedPart } from '../partContent'

const GREEN = '#12E072'

type Props = { videos: LoadedPart['videos']; selected: number; isPlaying: boolean; onSelect: (index: number) => void }

/**
 * `selected` is an index into `videos`. A press on the tile already selected is reported as well.
 * A video with an empty cover still gets its mask and icon, just without a picture behind them.
 */
export const VideoTiles = ({ videos, selected, isPlaying, onSelect }: Props) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={s.strip} contentContainerStyle={s.tiles}>
    {videos.map(({ id, name, cover }, index) => (
      <Pressable
        key={id}
        role="button"
        aria-selected={index === selected}
        onPress={() => onSelect(index)}
        style={s.tile}
      >
        <View style={[s.picture, index === selected && s.selected]}>
          {cover !== '' && <ServerImage source={cover} style={StyleSheet.absoluteFill} />}
          <View style={[StyleSheet.absoluteFill, s.mask]}>
            {index === selected ? (
              <PlayingMark isPlaying={isPlaying} color={GREEN} />
            ) : (
              <LineIcon of={CirclePlay} size={52} color={colors.white} />
            )}
          </View>
        </View>
        <Text numberOfLines={1} style={s.name}>
          {name}
        </Text>
      </Pressable>
    ))}
  </ScrollView>
)

/**
 * `flexGrow: 0` stops the strip from stretching vertically, which a ScrollView does by default.
 * The transparent border reserves the 4 units that the selected tile colours green.
 */
const s = sheet({
  strip: { flexGrow: 0 },
  tiles: { gap: 20 },
  tile: { gap: 8, width: 264 },
  picture: { overflow: 'hidden', height: 152, borderWidth: 4, borderColor: 'transparent', borderRadius: 20 },
  selected: { borderColor: GREEN },
  mask: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000080' },
  name: { paddingHorizontal: 4, fontSize: 24, color: colors.textSecondary },
})
