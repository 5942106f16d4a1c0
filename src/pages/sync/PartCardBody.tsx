/*
 * Draws a part's counts on the left and a call to action on the right, all inside one pressable.
 * The button shape is a plain view without a handler, so a tap anywhere on the body does the same
 * thing. `isLastStudied` switches the marker, the gradient and the wording together. Each count
 * picks its picture by its kind.
 */
import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import notes from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

/**
 * The keys define which kinds a `PartCount` may have, so a new kind needs a picture here first.
 */
const PICTURES = { videos: clapper, points: target, questions: notes }

/**
 * `kind` serves as the React key of the row, so a list may hold each kind only once. `count` may
 * be missing and goes through `numberOf` before it is shown.
 */
export type PartCount = { kind: keyof typeof PICTURES; label: string; count?: number }

/**
 * Used for both the visible button text and the accessibility label, so the two stay the same.
 */
export const studyLabel = (isLastStudied: boolean) => (isLastStudied ? '继续学习' : '开始学习')

/**
 * `name` is not drawn here. It only completes the accessibility label, as in "继续学习" followed by
 * the name.
 */
type Props = { name: string; counts: PartCount[]; isLastStudied: boolean; onPress: () => void }

/** What a part holds, and the button that opens it. */
export const PartCardBody = ({ name, counts, isLastStudied, onPress }: Props) => (
  <Pressable role="button" aria-label={`${studyLabel(isLastStudied)} ${name}`} onPress={() => onPress()} style={s.body}>
    <View style={s.counts}>
      {counts.map(({ kind, label, count }) => (
        <View key={kind} style={s.line}>
          <Image source={PICTURES[kind]} style={s.icon} />
          <Text style={s.label}>{label}</Text>
          <Text style={s.label}>
            <Text style={s.count}>{numberOf(count)}</Text>个
          </Text>
        </View>
      ))}
    </View>
    <View style={s.side}>
      {isLastStudied && (
        <View style={s.marker}>
          <Image source={pin} style={s.pin} />
          <Text style={s.markerText}>上次学到</Text>
        </View>
      )}
      <View style={[s.button, gradient(isLastStudied ? '#FE9132, #FF2946' : '#07ECFD, #16AAFF')]}>
        <Text style={s.buttonText}>{studyLabel(isLastStudied)}</Text>
      </View>
    </View>
  </Pressable>
)

/**
 * `counts` takes the free width and so pushes the side column to the right edge. That column
 * centres the optional marker above the button, whose fixed width stays the same for both
 * wordings.
 */
const s = sheet({
  body: { flexDirection: 'row', alignItems: 'center', padding: 24, borderRadius: 24, backgroundColor: colors.bluePale },
  counts: { flex: 1, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: { width: 36, height: 36 },
  label: { fontSize: 26, color: colors.textSecondary },
  count: { fontSize: 28, fontWeight: 'bold', color: colors.text },
  side: { alignItems: 'center', gap: 8 },
  marker: { flexDirection: 'row', alignItems: 'center' },
  pin: { width: 32, height: 32 },
  markerText: { fontSize: 24, fontWeight: 'bold', color: '#D92B3F' },
  button: { alignItems: 'center', justifyContent: 'center', width: 168, height: 80, borderRadius: 40 },
  buttonText: {
    fontSize: 28,
    fontWeight: 'bold',
    color: colors.white,
    textShadowColor: '#00508080',
    textShadowRadius: 4,
  },
})
