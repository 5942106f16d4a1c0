/*
 * Lists popular videos in a horizontal row and keeps three states apart: grey posters while the
 * data is missing, no section for an empty list, and cards otherwise. The row and its cards report
 * their layouts under the same code, which lets the tracker relate a card to the scroll position.
 * A press reports the click and opens the player.
 */
import thumb from '@lobehub/fluent-emoji-3d/assets/1f44d.webp'
import Play from 'lucide-react-native/icons/play'
import { Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { formatTime, switchNumUnit } from '@/core/utils/format'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CODE, type WatchedVideo } from '../rules'
import { Duration } from './Duration'
import { Row } from './Row'
import { type SectionProps, TitledSection } from './Section'
import { ServerPicture } from './ServerPicture'
import { Touchable } from './Touchable'

/**
 * Used only as React keys; their number sets how many grey posters are shown. Six of 220 with five
 * gaps of 16 are 1400 wide.
 */
const PLACEHOLDERS = ['video1', 'video2', 'video3', 'video4', 'video5', 'video6']

function openAll() {
  reportHomeClick('推荐位', '同步视频推荐_查看更多', '同步视频列表页')
  navigate('smallClass', {})
}

/**
 * Passes the player single fields as well as the whole video, as `videoCurrentInfo`.
 */
function open(video: WatchedVideo) {
  const { videoname, videourl, zsd_names, unitid, videonumber } = video
  // A video without a name is neither reported nor opened. Its card also lacks the bar with the
  // play icon and duration.
  if (!videoname) return
  reportHomeClick('推荐位', `同步视频推荐_${videoname}`, '同步视频播放页', videonumber)
  navigate('videoContent', {
    videoname,
    videourl,
    zsd_names,
    unitid,
    videonumber,
    sourcePage: '首页',
    videoCurrentInfo: video,
  })
}

export function SyncVideos({ exposure }: SectionProps) {
  const videos = useHomeData('syncVideos')
  // Tests for exactly 0, because undefined means the data is still to come. A plain falsy test
  // would remove the placeholders too.
  if (videos?.length === 0) return null
  // Placeholders have no `source`, so `ServerPicture` keeps them grey. Cards report a layout but
  // placeholders do not, so the tracker hears only of real videos.
  return (
    <TitledSection icon={thumb} title="热门同步视频" onMore={openAll}>
      <Row code={CODE.syncVideos} exposure={exposure} contentStyle={s.row}>
        {!videos && PLACEHOLDERS.map((key) => <ServerPicture key={key} style={s.poster} />)}
        {videos?.map((video, at) => (
          <Touchable
            key={video.videonumber ?? at}
            onPress={() => open(video)}
            onLayout={({ nativeEvent }) => exposure.onItem(CODE.syncVideos, video.videonumber, nativeEvent.layout)}
            style={s.card}
          >
            <ServerPicture source={video.videocover} style={s.poster}>
              {video.vip_level === 1 && <Text style={s.vip}>VIP</Text>}
              {!!video.videoname && (
                <View style={[s.bar, gradient('rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.65)')]}>
                  <LineIcon of={Play} size={24} color={colors.white} fill={colors.white} />
                  <Duration text={formatTime(numberOf(video.duration))} />
                </View>
              )}
            </ServerPicture>
            <Text numberOfLines={1} style={s.name}>
              {video.videoname}
            </Text>
            {video.views > 0 && <Text style={s.views}>{switchNumUnit(video.views)}人在学</Text>}
          </Touchable>
        ))}
      </Row>
    </TitledSection>
  )
}

/**
 * The 226 adds up from the poster's 144, the name's 10 + 38 and the views' 34. A card without
 * views comes to 192, and the minimum keeps the row from shrinking. In `bar`, `marginTop: 'auto'`
 * pushes it to the poster's lower edge whether or not a VIP tag stands above it.
 */
const s = sheet({
  // A card's height, which the placeholders keep.
  row: { gap: 16, minHeight: 226, paddingHorizontal: 32 },
  card: { width: 220 },
  poster: { width: 220, height: 144, borderRadius: 16 },
  vip: {
    alignSelf: 'flex-start',
    paddingHorizontal: 14,
    borderBottomRightRadius: 16,
    fontSize: 20,
    lineHeight: 32,
    fontWeight: 'bold',
    color: colors.honeyPale,
    backgroundColor: '#3A2E25',
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    marginTop: 'auto',
    paddingHorizontal: 12,
  },
  name: { marginTop: 10, fontSize: 26, lineHeight: 38, color: colors.text },
  views: { fontSize: 24, lineHeight: 34, color: colors.textSecondary },
})
