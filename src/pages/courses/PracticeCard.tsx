/*
 * Shows a lesson's practice as a card: a picture, the name with its question count and
 * participants' avatars, and a button. `isOpen` drives the button's text, colour and arrow, while
 * what a press does is left to the caller. `tip` is rendered last, so it lies over the rest of the
 * card.
 */
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { AvatarMarquee } from './AvatarMarquee'
import type { Lesson } from './catalogue'
import { courseColors } from './courseColors'

type Props = {
  /**
   * While the lesson is open, `video_obj._id` must be an object, because its `$oid` is read
   * directly to decide whether the button works.
   */
  lesson: Lesson
  /**
   * An open lesson without an `$oid` has a disabled button, as there is no id to practise with. A
   * closed lesson never disables it, so `onPress` also runs then and has to tell the two cases
   * apart.
   */
  isOpen: boolean
  /** What the button says while the lesson is closed. */
  closedText: string
  /** The avatars move only while this is true. */
  isActive: boolean
  /** Also for a closed lesson. */
  onPress: () => void
  /** Positioned over the button. */
  tip?: ReactNode
}

/** A lesson's practice. It uses no navigation hooks, so a guide can draw a copy of it. */
export const PracticeCard = ({ lesson, isOpen, closedText, isActive, onPress, tip }: Props) => (
  <View style={[s.card, gradient('90deg, #FFF6E8, #FFFBF4')]}>
    <View style={[s.picture, gradient('#FFE7B8, #FFD089')]}>
      <Image source={memo} style={s.memo} />
    </View>
    <View style={s.about}>
      <Text numberOfLines={1} style={s.name}>
        {lesson.video_obj.name}
      </Text>
      <Text style={s.note}>共{lesson.question_num}题</Text>
      <View style={s.participants}>
        <AvatarMarquee avatars={lesson.user_avatars} isActive={isActive} />
        <Text numberOfLines={1} style={s.note}>
          已参与练习
        </Text>
      </View>
    </View>
    <Pressable
      role="button"
      disabled={isOpen && !lesson.video_obj._id.$oid}
      hitSlop={scaleSize(16)}
      onPress={() => onPress()}
      style={({ pressed }) => [s.button, isOpen && s.openButton, pressed && s.pressed]}
    >
      <Text style={s.buttonText}>{isOpen ? '去练习' : closedText}</Text>
      {isOpen && <LineIcon of={ChevronRight} size={28} color={colors.white} strokeWidth={3} />}
    </Pressable>
    {tip}
  </View>
)

/**
 * The card's fixed height of 184 leaves 24 above and below the picture's 136, the same as the
 * padding at the sides. The button's radius of 34 is half its height, which makes its ends round.
 * `openButton` halves the right padding from 16 to 8, because the arrow stands there; it follows
 * `button` in the style list and so replaces the closed colour.
 */
const s = sheet({
  card: { flexDirection: 'row', alignItems: 'center', gap: 20, height: 184, paddingHorizontal: 24, borderRadius: 32 },
  picture: { alignItems: 'center', justifyContent: 'center', width: hd(128, 200), height: 136, borderRadius: 24 },
  memo: { width: 96, height: 96 },
  about: { flex: 1, gap: 6 },
  name: { fontSize: 30, fontWeight: 'bold', color: courseColors.ink },
  note: { fontSize: 24, color: colors.textSecondary },
  participants: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: hd(160, 220),
    height: 68,
    paddingHorizontal: 16,
    borderRadius: 34,
    backgroundColor: courseColors.closed,
  },
  openButton: { paddingRight: 8, backgroundColor: courseColors.orange },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
