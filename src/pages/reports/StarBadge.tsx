/*
 * Shows the stars won as "+5星光" for 5, with a claim button beside them if `onClaim` is given. It
 * holds no state and prints any number as it comes, 0 included, so whether to show it at all is up
 * to the caller.
 */
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** The stars won. `onClaim` adds a button that leads a visitor to the login. */
export const StarBadge = ({ stars, onClaim }: { stars: number; onClaim?: () => void }) => (
  <View style={s.row}>
    <View style={s.badge}>
      <Image source={star} style={s.star} />
      <Text style={s.text}>+{stars}星光</Text>
    </View>
    {onClaim && (
      <Pressable role="button" onPress={() => onClaim()} style={({ pressed }) => [s.claim, pressed && s.pressed]}>
        <Text style={s.claimText}>领取</Text>
      </Pressable>
    )}
  </View>
)

/**
 * Row, badge and button share a height of 56, so the row is equally high with or without the
 * button. The radius of 28 is half of that and makes the ends fully round.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16, height: 56, marginBottom: 16 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 56,
    paddingHorizontal: 24,
    borderRadius: 28,
    backgroundColor: 'rgba(27, 24, 59, 0.45)',
  },
  star: { width: 36, height: 36 },
  text: { fontSize: 28, fontWeight: 'bold', color: '#FFE17A' },
  claim: {
    justifyContent: 'center',
    height: 56,
    paddingHorizontal: 32,
    borderRadius: 28,
    backgroundColor: colors.reward,
  },
  pressed: { opacity: 0.7 },
  claimText: { fontSize: 28, fontWeight: 'bold', color: colors.brown },
})
