/*
 * Shows a chapter's videos as cards in a dialog that covers the screen behind a dark layer. It
 * keeps no state: a press on a card hands that video to onPlay, and the close button calls
 * onClose, so the owner decides when the sheet appears and goes. Members-only videos get a tint
 * and a frame here, but their press takes the same way as the others.
 */
import clapperBoard from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import { Image } from 'expo-image'
import Clock from 'lucide-react-native/icons/clock'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useDialogBackKey } from '@/components/hooks/useDialogBackKey'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { LineIcon } from '@/components/ui/LineIcon'
import type { VideoInfo } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import video from '@/pages/assets/unitlist/video.svg'
import { MEMBER_BACKGROUND, MemberFrame } from './MemberFrame'

/**
 * The videos need distinct values of videonumber, as it is the key of their cards. An empty list
 * leaves a card with just the title.
 */
type Props = { title: string; videos: VideoInfo[]; onPlay: (video: VideoInfo) => void; onClose: () => void }

/** A chapter's videos. Rendered inside the screen, not in the overlay layer, so that the player opens above it. */
export function ChapterVideoSheet({ title, videos, onPlay, onClose }: Props) {
  // Only its button closes it.
  useDialogBackKey(true)
  return (
    <View role="dialog" aria-modal accessibilityViewIsModal style={[StyleSheet.absoluteFill, s.layer]}>
      <View style={s.card}>
        <View style={s.head}>
          <Image source={video} style={s.headPicture} />
          <Text role="heading" numberOfLines={1} style={s.title}>
            {title}
          </Text>
        </View>
        <ScrollView contentContainerStyle={s.videos}>
          {videos.map((one) => (
            <ChapterVideoCard key={one.videonumber} video={one} onPress={() => onPlay(one)} />
          ))}
        </ScrollView>
      </View>
      <CloseButton color={colors.white} onPress={onClose} style={({ pressed }) => [s.close, pressed && s.pressed]} />
    </View>
  )
}

/** Fallback duration in seconds for a video without one. */
const USUAL_LENGTH = 60

/**
 * The fallback length applies only if duration is null or undefined; a duration of 0 is formatted
 * as it is.
 */
function ChapterVideoCard({ video, onPress }: { video: VideoInfo; onPress: () => void }) {
  // Only the value 1 marks a video as members-only. The flag changes the look alone, so a check of
  // membership has to happen after onPlay.
  const isForMembers = video.vip_level === 1
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [s.video, isForMembers && s.forMembers, pressed && s.pressed]}
    >
      <Image source={clapperBoard} style={s.picture} />
      <View style={s.about}>
        <Text numberOfLines={2} style={s.name}>
          {video.videoname}
        </Text>
        <View style={s.length}>
          <LineIcon of={Clock} size={26} color={colors.textHint} />
          <Text style={s.time}>{formatTime(video.duration ?? USUAL_LENGTH)}</Text>
        </View>
      </View>
      {isForMembers && <MemberFrame />}
    </Pressable>
  )
}

/**
 * The card grows with its videos up to 70% of the layer's height, then the list scrolls inside it
 * while the title stays in place. The video cards' radius of 24 equals that of MemberFrame, so the
 * frame follows their corners; change both together. For members-only cards the specific right
 * padding of 128 wins over the general 24.
 */
const s = sheet({
  layer: { zIndex: 99, alignItems: 'center', justifyContent: 'center', gap: 40, backgroundColor: '#00000099' },
  card: { width: hd(654, 900), maxHeight: '70%', paddingVertical: 36, borderRadius: 48, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 32, paddingBottom: 24 },
  headPicture: { width: 56, height: 56 },
  title: { flex: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
  videos: { gap: 20, paddingHorizontal: 32 },
  video: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    minHeight: 148,
    padding: 24,
    borderRadius: 24,
    backgroundColor: '#F6F6F6',
  },
  // The padding leaves space for the lock icon.
  forMembers: { paddingRight: 128, backgroundColor: MEMBER_BACKGROUND },
  pressed: { opacity: 0.7 },
  picture: { width: 88, height: 88 },
  about: { flex: 1, gap: 12 },
  name: { fontSize: 28, fontWeight: 'bold', color: colors.text },
  length: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  time: { fontSize: 24, color: colors.textHint },
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 80,
    height: 80,
    borderWidth: 3,
    borderRadius: 40,
    borderColor: colors.white,
  },
})
