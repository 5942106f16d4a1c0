/*
 * Renders one unit of the list as a card: a header with its name and learning progress, and below
 * it a card for each of its videos. A tap on a video is first tracked and then opens the player
 * page with the data that page needs. The last-watched record comes from the page and is compared
 * here with each video.
 */
import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import type { VideoInfo, VideoList, VideoUnit } from '@/core/api'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { SmallClassVideoCard } from './SmallClassVideoCard'

/**
 * `index` is the place of the unit in the list, not of a video in the unit.
 */
type Props = { unit: VideoUnit; index: number; lastWatch: VideoList['last_watch'] }

export function UnitSection({ unit: { unitid, unitname, v_done, videonum, videos }, index, lastWatch }: Props) {
  const open = (video: VideoInfo) => {
    const { videoname, videourl, zsd_names, videonumber } = video
    track('点击_视频列表页_选择知识点', { 视频知识点序号: videonumber })
    // `unitid` comes from the unit, the other four copied fields from the video. `zsdIdx` receives
    // the unit's place. The whole video travels along as well, because the player reads
    // `vip_level` from it to decide whether this is a trial.
    navigate('videoContent', {
      ...{ videoname, videourl, zsd_names, videonumber, unitid },
      sourcePage: '视频列表页',
      zsdIdx: index,
      videoCurrentInfo: video,
    })
  }

  // The last-watched mark needs both the unit and the name to match, so a video of the same name
  // in another unit stays unmarked. The key joins number and name, which keeps two videos with one
  // number apart as long as their names differ.
  return (
    <View style={[s.card, index === 0 && s.first]}>
      <View style={[s.head, HEAD]}>
        <Image source={clapper} style={s.icon} />
        <Text role="heading" numberOfLines={1} style={s.name}>
          {unitname}
        </Text>
        <Text style={s.progress}>
          学习进度：{v_done}/{videonum}
        </Text>
      </View>
      {videos.length > 0 && (
        <View style={s.videos}>
          {videos.map((video, place) => (
            <SmallClassVideoCard
              key={`${video.videonumber} ${video.videoname}`}
              video={video}
              index={place}
              isLastWatched={lastWatch?.unitid === unitid && lastWatch?.videoname === video.videoname}
              onPress={() => open(video)}
            />
          ))}
        </View>
      )}
    </View>
  )
}

const HEAD = gradient('#FFF1C9, #FFFFFF')

const s = sheet({
  card: {
    marginHorizontal: SIDE_SPACE,
    marginBottom: 28,
    borderRadius: 36,
    overflow: 'hidden',
    backgroundColor: colors.card,
  },
  first: { marginTop: hd(0, 16) },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 104, paddingHorizontal: 24 },
  icon: { width: 56, height: 56 },
  name: { flex: 1, fontSize: 34, fontWeight: 'bold', color: colors.text },
  progress: { fontSize: 24, color: colors.textSecondary },
  videos: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 20,
    padding: 20,
    paddingTop: 0,
  },
})
