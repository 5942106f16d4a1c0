import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import cap from '@lobehub/fluent-emoji-3d/assets/1f393.webp'
import { Image } from 'expo-image'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import type { CoursePack } from '@/core/api'
import { statusList } from '@/core/learning/coursePacks'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

const statusColors: Partial<Record<number, string>> = { 1: '#7070FF', 2: '#FF7315', 3: '#FFB914' }

type Props = {
  pack: Pick<CoursePack, 'cover_img' | 'course_pack_type' | 'course_pack_status'>
  /** Sets the size. */
  style: StyleProp<ViewStyle>
}

/** A bought pack's cover, or the built-in one of its type, with its status. Topic courses have no status. */
export function CoursePackCover({ pack: { cover_img, course_pack_type, course_pack_status = 0 }, style }: Props) {
  const isTrial = course_pack_type === 1
  const status = course_pack_type !== 3 && statusList[course_pack_status]
  return (
    <View style={[s.box, gradient(isTrial ? '#FFE9A8, #FFC94D' : '#BFE8FF, #5CC2FF'), style]}>
      {cover_img ? (
        <ServerImage source={cover_img} style={StyleSheet.absoluteFill} />
      ) : (
        <Image source={isTrial ? bulb : cap} contentFit="contain" style={s.object} />
      )}
      {!!status && (
        <Text style={[s.status, { backgroundColor: statusColors[course_pack_status] ?? '#D9D9D9' }]}>{status}</Text>
      )}
    </View>
  )
}

const s = sheet({
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 16, overflow: 'hidden' },
  object: { width: '70%', height: '70%' },
  status: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 10,
    borderBottomRightRadius: 16,
    fontSize: 20,
    lineHeight: 32,
    color: colors.white,
  },
})
