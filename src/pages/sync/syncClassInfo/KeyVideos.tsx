import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import MonitorPlay from 'lucide-react-native/icons/monitor-play'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LineIcon } from '@/components/ui/LineIcon'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { PlayingMark } from '@/components/ui/PlayingMark'
import { urlEncode } from '@/core/api/resources'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import type { LoadedPart } from '../partContent'
import { SyncVideoPlayer } from '../player/SyncVideoPlayer'
import { trackClick } from '../trackClick'
import type { usePartPage } from '../usePartPage'
import { fullScreenParams, type PartVideo, VIP_LEVEL } from '../videoParams'

type Props = Pick<ReturnType<typeof usePartPage>, 'selected' | 'select' | 'isPlaying' | 'playerProps'> & {
  part: LoadedPart
  video: PartVideo
}

/** Signatures change over time. React Compiler memoizes the call on `url`, so the player's source stays stable. */
const signed = (url: string) => url && urlEncode(url)
const trackBox = () => trackClick('同步详情页_视频播放')

/** The player under the floating back arrow, and the strip of the part's videos. */
export function KeyVideos({ part, video, selected, select, isPlaying, playerProps }: Props) {
  const { top } = useScreenInsets()
  const isVip = useIsMember()

  const openFullScreen = (currentTime: number) => {
    const params = fullScreenParams({ ...video, url: signed(video.url) }, '同步课堂详情页', VIP_LEVEL.members)
    navigate('videoContent', { ...params, currentTime })
  }

  return (
    <View style={s.section}>
      <View style={[s.statusBand, { height: top }]} />
      <View style={s.box}>
        <SyncVideoPlayer
          {...playerProps}
          fromClass
          firstPause
          id={video.id}
          uri={signed(video.url)}
          partId={part.part_id}
          videoName=""
          sensorName="sync_difficulties_video"
          isFullScreenChange={openFullScreen}
        />
        {!isVip && (
          <Pressable accessible={false} onPress={trackBox} style={[s.badge, gradient('90deg, #FFEDB8, #FFC65C')]}>
            <Image source={crown} style={s.crown} />
            <Text style={s.badgeText}>VIP专享</Text>
          </Pressable>
        )}
        {!isPlaying && (
          <Text onPress={trackBox} style={s.count}>
            {part.videos.length}个重难点视频，已学习{part.finished_video_num}个
          </Text>
        )}
        <View style={s.header}>
          <HeaderBar leftBtnBg={s.back} />
        </View>
      </View>
      <Text role="heading" numberOfLines={1} style={s.title}>
        重难点{selected + 1}：{video.name}
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={s.strip}>
        {part.videos.map(({ id, name }, index) => (
          <Pressable
            key={id}
            role="button"
            aria-selected={index === selected}
            onPress={() => select(index)}
            style={[s.item, index === selected && s.selectedItem]}
          >
            {index === selected ? (
              <PlayingMark isPlaying={isPlaying} color={colors.primary} />
            ) : (
              <LineIcon of={MonitorPlay} size={48} color={colors.textHint} />
            )}
            <Text numberOfLines={1} style={s.itemName}>
              重难点{index + 1}:{name}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}

const s = sheet({
  section: { backgroundColor: colors.card },
  statusBand: { backgroundColor: '#000000' },
  box: { aspectRatio: 16 / 9 },
  header: { position: 'absolute', top: 0, left: 0 },
  back: { backgroundColor: '#00000033' },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 18,
    paddingVertical: 8,
    borderBottomLeftRadius: 24,
  },
  crown: { width: 32, height: 32 },
  badgeText: { fontSize: 24, fontWeight: 'bold', color: '#6F4015' },
  count: { position: 'absolute', bottom: 16, alignSelf: 'center', fontSize: 26, color: colors.white },
  title: { marginTop: 24, marginHorizontal: SIDE_SPACE, fontSize: 32, fontWeight: 'bold', color: colors.text },
  strip: { gap: 16, paddingHorizontal: SIDE_SPACE, paddingVertical: 20 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    maxWidth: 440,
    height: 84,
    paddingHorizontal: 20,
    borderWidth: 3,
    borderColor: colors.page,
    borderRadius: 20,
    backgroundColor: colors.page,
  },
  selectedItem: { borderColor: colors.primary, backgroundColor: colors.primaryPale },
  itemName: { flexShrink: 1, fontSize: 26, color: colors.text },
})
