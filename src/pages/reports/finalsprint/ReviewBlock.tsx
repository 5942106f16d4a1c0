/*
 * Offers up to four videos for going over the term, with a button to the full list. The textbook's
 * videos and their view counts are loaded together, `reviewVideos` ranks them, and each result
 * becomes a card in a grid of two columns. Pressing a card reports the press along with the
 * `viewer` fields and then opens the player. Until the ranked list is there, a row for loading and
 * retrying takes the grid's place.
 */
import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import CirclePlay from 'lucide-react-native/icons/circle-play'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { LineIcon } from '@/components/ui/LineIcon'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { ServerImage } from '@/components/ui/ServerImage'
import { getVideoList, homeApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { type Book, gradePosition, termPosition } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { Card, CardHead } from '../Card'
import { type ReviewVideo, reviewVideos } from './rules'

/**
 * Fails if either request fails, because `Promise.all` rejects with the first error. The block
 * then offers a retry instead of ranking videos without their counts.
 */
async function loadVideos(book: Book) {
  // The two calls don't depend on each other, so they run side by side. Each describes the same
  // book in its own form of parameters.
  const [list, views] = await Promise.all([getVideoList(gradePosition(book)), homeApi.getVideoView(termPosition(book))])
  // A response without units yields an empty list, not an error, so the grid is drawn with no
  // cards.
  return reviewVideos(list.data?.units, views.vvs_list)
}

/**
 * Both entry points of this block report to analytics before they navigate.
 */
function openAll() {
  track('点击_期末冲刺页_更多视频')
  navigate('smallClass', { sourcePage: '期末冲刺页' })
}

/** `viewer` describes the user for analytics. */
export function ReviewBlock({ book, viewer }: { book: Book; viewer: Record<string, string> }) {
  // The book is part of the key, so another textbook gets a request of its own instead of the
  // former book's videos.
  const videos = useRequest([[getVideoList, homeApi.getVideoView], book], () => loadVideos(book))

  const play = (video: ReviewVideo) => {
    const { videoname, videourl, zsd_names, unitid, videonumber } = video
    // Only the first knowledge point is reported, or an empty text if the video names none.
    track('点击_期末冲刺_推荐视频入口', { ...viewer, 知识点名称: listOf(zsd_names)[0] ?? '' })
    // The player gets the main fields one by one and also the whole video, which includes the
    // `unitid` and `views` that `reviewVideos` added.
    navigate('videoContent', {
      videoname,
      videourl,
      zsd_names,
      unitid,
      videonumber,
      sourcePage: '期末冲刺',
      videoCurrentInfo: video,
    })
  }

  // Data is checked before `isFetching`, so videos that have loaded stay on screen during a later
  // fetch. The key joins unit and name because two units may hold videos with the same name.
  return (
    <Card>
      <CardHead icon={clapper} title="学期知识回顾">
        <Pressable role="button" onPress={openAll} hitSlop={scaleSize(24)} style={s.more}>
          <Text style={s.moreText}>更多</Text>
          <LineIcon of={ChevronRight} size={32} color={colors.textSecondary} />
        </Pressable>
      </CardHead>
      {videos.data ? (
        <View style={s.grid}>
          {videos.data.map((video) => (
            <SprintVideoCard key={`${video.unitid} ${video.videoname}`} video={video} onPress={() => play(video)} />
          ))}
        </View>
      ) : (
        <LoadRow isLoading={videos.isFetching} onRetry={videos.reload} />
      )}
    </Card>
  )
}

/**
 * The picture and the VIP badge are positioned absolutely, so the strip is the only child in the
 * poster's flow and `flex-end` puts it at the bottom. The picture comes first to lie beneath the
 * other two. Comparing `vip_level` with 1 gives a boolean; a bare `0 &&` would leave a 0 outside a
 * `Text`, which React Native rejects.
 */
const SprintVideoCard = ({ video, onPress }: { video: ReviewVideo; onPress: () => void }) => (
  <Pressable role="button" aria-label={video.videoname} onPress={onPress} style={s.card}>
    <View style={s.poster}>
      <ServerImage source={textOf(video.videocover)} style={StyleSheet.absoluteFill} />
      {video.vip_level === 1 && <Text style={s.vip}>VIP</Text>}
      <View style={s.strip}>
        <LineIcon of={CirclePlay} size={30} color={colors.white} />
        <Text style={s.duration}>{formatTime(numberOf(video.duration))}</Text>
      </View>
    </View>
    <Text numberOfLines={2} style={s.name}>
      {video.videoname}
    </Text>
  </Pressable>
)

/**
 * Two cards of 48% leave 4% of the row between them, and `space-between` turns that into the gap.
 * With three videos, the last one stands at the left of the second row.
 */
const s = sheet({
  more: { flexDirection: 'row', alignItems: 'center' },
  moreText: { fontSize: 28, color: colors.textSecondary },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 24, marginTop: 24 },
  card: { width: '48%', gap: 8 },
  poster: {
    justifyContent: 'flex-end',
    height: hd(176, 320),
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: '#BDC4E6',
  },
  vip: {
    position: 'absolute',
    top: 0,
    paddingHorizontal: 16,
    borderBottomRightRadius: 20,
    fontSize: 24,
    lineHeight: 38,
    fontWeight: 'bold',
    color: '#FFD98A',
    backgroundColor: '#2B2540',
  },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    paddingHorizontal: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  duration: { fontSize: 24, color: colors.white },
  name: { fontSize: 26, color: colors.text },
})
