import Play from 'lucide-react-native/icons/play'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { BubbleTip } from '@/components/bubble-tip'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { back, type CourseVideo, type RankGameInfo } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { TopBar } from '../controlParts'
import { pointsOnOffer } from './rules'

export type CourseVideoPosterProps = {
  videos: CourseVideo
  /** "体验课" or "专题课". */
  course_type: string
  course_name?: string
  /** Stops after 30 seconds. */
  isTry?: boolean
  classStart?: boolean
  /** The lesson is unlocked. */
  is_enable?: boolean
  rankGameInfo?: RankGameInfo
  btnText: string
  /** On every press of the big button, also a locked one. */
  goPlay: () => void
  /** Opens the full-screen player; `validTime` are the seconds watched so far. */
  isFullScreenChange?: (currentTime: number, validTime: number) => void
}

export const playerShade = gradient('#000000E0, #00000000 40%, #00000000 65%, #000000D6')

export const trackPlayPress = ({ videos, course_type, course_name }: CourseVideoPosterProps) =>
  sensorsTrack('py_CLICK', {
    btn_name: `${course_type}详情页_播放视频`,
    course_pack_id: `${course_type}${textOf(videos.course_id)}`,
    special_name: course_name,
    zsd_name: videos.name,
  })

export const Cover = ({ uri }: { uri?: string }) =>
  uri ? <ServerImage source={uri} contentFit="cover" style={StyleSheet.absoluteFill} /> : null

/**
 * The embedded player's poster with its big button; it fills its parent. On its own it is the player's working copy
 * for a guide: it has no video, reports nothing, and needs no navigator around it.
 */
export function CourseVideoPoster(props: CourseVideoPosterProps) {
  const { videos, isTry, classStart, is_enable, rankGameInfo, btnText, goPlay, isFullScreenChange } = props
  const mayPlay = Boolean(videos.url && ((classStart && is_enable) || isTry))
  const points = pointsOnOffer(rankGameInfo)

  const press = () => {
    goPlay()
    trackPlayPress(props)
    if (mayPlay) isFullScreenChange?.(0, 0)
  }

  return (
    <View style={[StyleSheet.absoluteFill, s.poster]}>
      <Cover uri={videos.cover} />
      <View style={[StyleSheet.absoluteFill, playerShade]} />
      <TopBar name={textOf(videos.name)} onBack={back} />
      <View style={s.centre}>
        <BubbleTip show={points !== undefined} text={`完整观看+${points}排位积分`} color="#DA6929" style={s.tip} />
        <Pressable
          role="button"
          onPress={press}
          style={({ pressed }) => [s.button, mayPlay ? [s.open, ORANGE] : s.locked, pressed && s.pressed]}
        >
          {mayPlay && <LineIcon of={Play} size={30} color={colors.white} fill={colors.white} />}
          <Text style={s.text}>{btnText}</Text>
        </Pressable>
      </View>
    </View>
  )
}

const ORANGE = gradient('#FF9A3C, #F2600C')

const s = sheet({
  poster: { alignItems: 'center', justifyContent: 'center' },
  centre: { alignItems: 'center', width: '100%', pointerEvents: 'box-none' },
  tip: { position: 'absolute', bottom: 92 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: 232,
    height: 72,
    borderRadius: 36,
  },
  open: { borderWidth: 3, borderColor: colors.white },
  locked: { backgroundColor: 'rgba(120, 120, 120, 0.84)' },
  pressed: { opacity: 0.7 },
  text: { fontSize: 30, fontWeight: 'bold', color: colors.white },
})
