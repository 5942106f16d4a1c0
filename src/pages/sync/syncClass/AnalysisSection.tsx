/*
 * Shows a part's material as a titled grid of tiles, the videos first and then the testing points.
 * A video opens in the full-screen player and a testing point as a web preview found by its
 * question id. Both send the same analytics event with the id of what was tapped.
 */
import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import { Image } from 'expo-image'
import Play from 'lucide-react-native/icons/play'
import { Pressable, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { LineIcon } from '@/components/ui/LineIcon'
import { urlEncode } from '@/core/api/resources'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { INDIGO_TEXT, INK } from '../palette'
import { fullScreenParams, type PartVideo, VIP_LEVEL } from '../videoParams'
import type { Part } from './rules'

function openVideo(video: PartVideo) {
  // Encodes the address in a copy. The video in the part stays as it was, so a second tap does not
  // encode it twice.
  const signed = { ...video, url: urlEncode(video.url) }
  // `currentTime` stands after the spread so that it wins over a value from `fullScreenParams`.
  navigate('videoContent', { ...fullScreenParams(signed, '同步课堂提分页', VIP_LEVEL.members), currentTime: '' })
  sensorsTrack('sync_JX_ENTER', { question_id: video.id })
}

function openPreview({ questionId, text }: Part['testingPoints'][number]) {
  // A point without a question id still has a tile with its text and tags, but a tap on it neither
  // navigates nor tracks.
  if (!questionId) return
  sensorsTrack('sync_JX_ENTER', { question_id: questionId })
  navigate('webContentVideo', { preview_id: questionId, testing_point: text })
}

/** The part's key videos and testing points. */
export function AnalysisSection({ title, part: { videos, testingPoints } }: { title: string; part: Part }) {
  // With neither videos nor points the title goes too, so no heading is left above an empty grid.
  if (videos.length + testingPoints.length === 0) return null
  // A point's key joins its id and text, because several points may share a question or have none.
  // Two points alike in both would clash, as would a tag repeated within one point.
  return (
    <>
      <Text role="heading" numberOfLines={1} style={s.title}>
        {title}
      </Text>
      <View style={s.grid}>
        {videos.map((video) => (
          <Pressable
            key={video.id}
            role="button"
            onPress={() => openVideo(video)}
            style={[s.tile, gradient('135deg, #6d8cff, #4F5BE8')]}
          >
            <Image source={clapper} style={s.picture} />
            <Text numberOfLines={1} style={[s.name, s.videoName]}>
              {video.name}
            </Text>
            <View style={s.play}>
              <LineIcon of={Play} size={32} color={INDIGO_TEXT} fill={INDIGO_TEXT} />
            </View>
          </Pressable>
        ))}
        {testingPoints.map((point) => (
          <Pressable
            key={`${point.questionId} ${point.text}`}
            role="button"
            onPress={() => openPreview(point)}
            style={s.tile}
          >
            <Image source={bulb} style={s.picture} />
            <Text numberOfLines={1} style={s.name}>
              {point.text}
            </Text>
            <View style={s.tags}>
              {point.tags.map((tag) => (
                <Text key={tag} style={s.tag}>
                  {tag}
                </Text>
              ))}
            </View>
          </Pressable>
        ))}
      </View>
    </>
  )
}

/**
 * The tile widths leave room for the gaps: two at 48.2 % take 96.4 % of a row, and three at 32 %
 * take 96 %. Wider tiles or a larger gap can push the last one onto the next row. The right margin
 * of the tags keeps them off the picture: with the tile's padding they end 24 + 90 = 114 from the
 * edge, and the picture, before its rotation, reaches 12 + 100 = 112.
 */
const s = sheet({
  title: { marginTop: 36, marginBottom: 20, fontSize: 32, fontWeight: 'bold', color: INK },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  tile: {
    justifyContent: 'space-between',
    overflow: 'hidden',
    width: hd('48.2%', '32%'),
    height: 200,
    padding: 24,
    borderRadius: 28,
    backgroundColor: colors.card,
  },
  picture: { position: 'absolute', right: 12, bottom: 16, width: 100, height: 100, transform: [{ rotate: '10deg' }] },
  name: { fontSize: 28, fontWeight: 'bold', color: INK },
  videoName: { color: colors.white },
  play: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 68,
    height: 68,
    borderRadius: 34,
    backgroundColor: colors.white,
  },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginRight: 90 },
  tag: {
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 12,
    fontSize: 24,
    color: '#B8480F',
    backgroundColor: colors.peachPale,
  },
})
