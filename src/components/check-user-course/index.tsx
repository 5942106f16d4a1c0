import star from '@lobehub/fluent-emoji-3d/assets/1f31f.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, Text, View } from 'react-native'
import { useTimeout } from '@/components/hooks/useTimeout'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { Mascot } from '@/components/ui/Mascot'
import { PlayBadge } from '@/components/ui/PlayBadge'
import { ServerImage } from '@/components/ui/ServerImage'
import type { NewUserVideo } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'
import { openNewUserVideo } from './openNewUserVideo'

type Props = {
  isShow: boolean
  hideFn: () => void
  videoObj: NewUserVideo
  /** End of the offer, in Unix seconds. */
  end_timestamp: number
}

/** Presents the free lesson that a new user has just picked: a burst of light, then its card. */
export function CheckUserCourse({ isShow, hideFn, videoObj, end_timestamp }: Props) {
  const [isRevealed, setIsRevealed] = useState(false)
  useTimeout(true, 880, () => setIsRevealed(true))

  const learn = () => {
    openNewUserVideo(videoObj, end_timestamp, '培优新人福利_弹窗_去学习')
    hideFn()
  }
  return (
    <ModalFrame isVisible={isShow}>
      {isRevealed ? (
        <>
          <Mascot mood="cheering" size={170} style={s.mascot} />
          <View style={[s.card, gradient('#FFE2C7, #FFFFFF 50%')]}>
            <Text role="heading" style={s.title}>
              送你一节免费好课
            </Text>
            <LessonPanel video={videoObj} />
            <PillButton text="马上学习" color={colors.attention} onPress={learn} style={s.button} />
            <Text style={s.note}>{videoObj.ad_text || '全国仅有3%的小学生掌握这个知识点'}</Text>
          </View>
          <CloseButton size={40} color={colors.white} onPress={hideFn} style={s.close} />
        </>
      ) : (
        <Burst />
      )}
    </ModalFrame>
  )
}

function Burst() {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const grow = Animated.timing(progress, { toValue: 1, delay: 200, duration: 800, useNativeDriver: nativeDriver })
    grow.start()
    return grow.stop
  }, [progress])
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.15, 1] })
  const rotateY = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-540deg'] })
  return (
    <Animated.View style={[s.burst, { transform: [{ scale }, { rotateY }] }]}>
      <Image source={star} style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

const LessonPanel = ({ video }: { video: NewUserVideo }) => (
  <View style={[s.panel, gradient('#FFF6E0, #FFEBD1')]}>
    <View style={s.cover}>
      <ServerImage source={video.cover} style={StyleSheet.absoluteFill} />
      <PlayBadge />
      <Text style={s.label}>时长：{video.time}</Text>
      <Text style={s.label}>题数：{numberOf(video.q_num)}</Text>
    </View>
    <Text numberOfLines={2} style={s.name}>
      {video.name}
    </Text>
    <Text aria-hidden numberOfLines={1} ellipsizeMode="clip" style={s.rule}>
      {'·'.repeat(28)}
    </Text>
    <Text numberOfLines={3} style={s.note}>
      {video.intro}
    </Text>
  </View>
)

const s = sheet({
  burst: { width: 520, height: 520 },
  mascot: { marginBottom: -40, zIndex: 1 },
  card: { alignItems: 'center', gap: 20, width: 600, padding: 36, paddingTop: 48, borderRadius: 48 },
  title: { fontSize: 40, fontWeight: 'bold', color: '#E8431F' },
  panel: { alignSelf: 'stretch', padding: 24, borderRadius: 28 },
  cover: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    height: 270,
    padding: 12,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.primaryPale,
  },
  label: {
    paddingHorizontal: 14,
    borderRadius: 20,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 40,
    color: colors.white,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  name: { marginTop: 16, fontSize: 32, fontWeight: 'bold', textAlign: 'center', color: colors.text },
  rule: { fontSize: 24, lineHeight: 28, letterSpacing: 6, textAlign: 'center', color: '#E0A868' },
  note: { fontSize: 24, lineHeight: 34, textAlign: 'center', color: colors.textSecondary },
  button: { alignSelf: 'stretch', height: 88 },
  close: { marginTop: 32, padding: 14, borderWidth: 3, borderRadius: 40, borderColor: colors.white },
})
