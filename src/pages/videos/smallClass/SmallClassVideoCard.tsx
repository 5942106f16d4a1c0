/*
 * Draws one lesson of a unit as a tappable card: a numbered ribbon, the name, length and view
 * count, and a cover with its badges. The card has no state and does no navigation; the parent
 * supplies the position, the last-watched mark and the press handler. The badges depend on fields
 * of the video alone, so the VIP mark also appears for a viewer who is already a member.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check'
import Clock from 'lucide-react-native/icons/clock'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { PlayBadge } from '@/components/ui/PlayBadge'
import { ServerImage } from '@/components/ui/ServerImage'
import type { VideoInfo } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import { numeralOf } from './rules'

/**
 * `index` counts from 0 within the unit and is turned into the lesson number by `numeralOf`: 0
 * gives 第一课, and 12, past the end of the numerals, gives 第13课.
 */
type Props = { video: VideoInfo; index: number; isLastWatched: boolean; onPress: () => void }

/**
 * Lowest `progress` that earns the 已学 badge: 80 shows it, 79 does not. A video without a progress
 * value fails the comparison and simply gets no badge.
 */
const LEARNED_FROM = 80
const GREEN = '#14883F'

export function SmallClassVideoCard({ video, index, isLastWatched, onPress }: Props) {
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [s.card, pressed && s.pressed]}>
      <View style={s.tags}>
        <Text style={s.ribbon}>第{numeralOf(index)}课</Text>
        {isLastWatched && <Text style={s.last}>上次观看</Text>}
      </View>
      <View style={s.words}>
        <Text numberOfLines={2} style={s.name}>
          {video.videoname}
        </Text>
        <View style={s.facts}>
          <LineIcon of={Clock} size={24} color={colors.textSecondary} />
          <Text style={s.fact}>{formatTime(video.duration)}</Text>
          <Text style={s.fact}>{video.vdone}人看过</Text>
        </View>
      </View>
      <View style={s.cover}>
        <ServerImage source={video.videocover} style={StyleSheet.absoluteFill} />
        <PlayBadge />
        {video.vip_level === 1 && <Text style={s.vip}>VIP</Text>}
        {video.progress >= LEARNED_FROM && (
          <View style={s.learned}>
            <LineIcon of={CircleCheck} size={24} color={GREEN} />
            <Text style={s.learnedText}>已学</Text>
          </View>
        )}
      </View>
    </Pressable>
  )
}

/**
 * Shared by the ribbon, the last-watched mark and the VIP mark. It must be spread first, so that
 * later keys win: `vip` lowers the font size from 24 to 20 and the line height from 40 to 32. `as
 * const` keeps 'bold' and 'hidden' as literal types, which the text styles require.
 */
const tag = { paddingHorizontal: 16, overflow: 'hidden', fontSize: 24, lineHeight: 40, fontWeight: 'bold' } as const

/**
 * At a width of 49%, two cards share a row and leave 2% between them, which the parent's
 * `space-between` turns into the gutter. The tags lie absolutely over the top left corner, so
 * `words` needs its top padding of 32 to keep the name clear of them.
 */
const s = sheet({
  card: {
    flexDirection: 'row',
    gap: 12,
    width: hd('100%', '49%'),
    padding: 16,
    paddingLeft: 24,
    borderRadius: 28,
    overflow: 'hidden',
    backgroundColor: colors.bluePale,
  },
  pressed: { opacity: 0.7 },
  tags: { position: 'absolute', top: 0, left: 0, flexDirection: 'row' },
  ribbon: { ...tag, borderBottomRightRadius: 20, color: colors.white, backgroundColor: '#0A84D6' },
  last: { ...tag, color: '#D9480F' },
  words: { flex: 1, justifyContent: 'center', gap: 8, paddingTop: 32 },
  name: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  fact: { marginRight: 12, fontSize: 24, color: colors.textSecondary },
  cover: {
    alignSelf: 'center',
    width: hd(256, 240),
    aspectRatio: 16 / 9,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.skyLight,
  },
  vip: {
    ...tag,
    position: 'absolute',
    top: 0,
    left: 0,
    borderBottomRightRadius: 16,
    fontSize: 20,
    lineHeight: 32,
    color: '#6F4015',
    backgroundColor: colors.honeyPale,
  },
  learned: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    borderTopLeftRadius: 16,
    backgroundColor: '#E3F9E5',
  },
  learnedText: { fontSize: 22, lineHeight: 36, fontWeight: 'bold', color: GREEN },
})
