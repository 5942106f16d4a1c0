import Lock from 'lucide-react-native/icons/lock'
import { useEffect, useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useTimeout } from '@/components/hooks/useTimeout'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { useFocusedEffect } from '@/core/navigation'
import { loadOr, storage } from '@/core/storage'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { OfferBox } from './OfferBox'
import type { Gift } from './useOffer'

/** Whether the user has had the offer page open and moved on. The home reads the same key for its red dots. */
export function useHasSeenOffer() {
  const [hasSeen, setHasSeen] = useState(false)
  useEffect(() => {
    loadOr('activityClick', false).then((isStored) => isStored && setHasSeen(true))
  }, [])
  useFocusedEffect(
    () => () => {
      storage.save({ key: 'activityClick', data: true, expires: null })
      setHasSeen(true)
    },
    [],
  )
  return hasSeen
}

type Props = {
  gifts: Gift[]
  isBought: boolean
  isClaimed: boolean
  isClaiming: boolean
  hasDot: boolean
  onClaim: () => void
}

export function GiftBox({ gifts, isBought, isClaimed, isClaiming, hasDot, onClaim }: Props) {
  const isReady = isBought && !isClaimed
  return (
    <OfferBox title="开通就送">
      <View style={s.row}>
        <View style={s.tiles}>
          {gifts.map((gift) => (
            <GiftTile key={gift.name} gift={gift} isLocked={!isBought} />
          ))}
        </View>
        <Pressable
          role="button"
          disabled={isClaiming}
          aria-busy={isClaiming}
          onPress={onClaim}
          style={({ pressed }) => [
            s.claim,
            !isBought && s.pale,
            isReady && [s.ready, gradient('#D8FFC2, #8DF0A0')],
            isReady && pressed && s.pressed,
          ]}
        >
          <Text style={[s.claimText, !isBought && s.paleText, isClaimed && s.claimedText]}>
            {isClaimed ? '已领取' : '领取'}
          </Text>
          {isClaiming && <ActivityIndicator color={colors.text} />}
          {hasDot && <View style={s.dot} />}
        </Pressable>
      </View>
    </OfferBox>
  )
}

function GiftTile({ gift, isLocked }: { gift: Gift; isLocked: boolean }) {
  // A new response brings new records, which ends the bubble too.
  const [named, setNamed] = useState<Gift>()
  useTimeout(named, 1500, () => setNamed(undefined))

  return (
    <Pressable role="button" onPress={() => setNamed(gift)} style={[s.tile, named === gift && s.inFront]}>
      <View style={s.square}>
        <ServerImage source={gift.frame} style={StyleSheet.absoluteFill} />
        <ServerImage source={gift.icon} style={s.icon} />
        {isLocked && (
          <View style={[StyleSheet.absoluteFill, s.veil]}>
            <LineIcon of={Lock} size={22} color={colors.white} strokeWidth={3} />
          </View>
        )}
        <Text style={s.count}>×{gift.count}</Text>
      </View>
      <Text numberOfLines={1} style={s.name}>
        {gift.name}
      </Text>
      {named === gift && (
        <View style={s.bubble}>
          <View style={s.tip} />
          <View style={s.label}>
            <Text style={s.name}>{gift.name}</Text>
          </View>
        </View>
      )}
    </Pressable>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: hd(28, 44) },
  tiles: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: hd(12, 36) },
  tile: { alignItems: 'center', gap: 6, width: 100 },
  inFront: { zIndex: 1 },
  square: {
    alignItems: 'center',
    width: 88,
    height: 88,
    borderWidth: 2,
    borderRadius: 16,
    borderColor: colors.white,
    overflow: 'hidden',
  },
  icon: { width: 56, height: 56, marginTop: 2 },
  // Above the lock's veil, on a ground of its own.
  count: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    fontSize: 24,
    lineHeight: 30,
    fontWeight: 'bold',
    color: colors.white,
    textAlign: 'center',
    backgroundColor: '#142066CC',
  },
  veil: { alignItems: 'flex-end', padding: 4, backgroundColor: '#14206655' },
  name: { fontSize: 24, color: colors.text },
  bubble: { position: 'absolute', top: 92, alignItems: 'center', width: 280, pointerEvents: 'none' },
  tip: { width: 16, height: 16, marginBottom: -10, backgroundColor: colors.white, transform: [{ rotate: '45deg' }] },
  label: { paddingVertical: 8, paddingHorizontal: 16, borderRadius: 16, backgroundColor: colors.white },
  claim: { alignItems: 'center', justifyContent: 'center', width: hd(150, 220), height: hd(72, 88), borderRadius: 44 },
  pale: { backgroundColor: '#CFE0FF', boxShadow: '0 2px 8px #A9C6FF' },
  ready: { borderWidth: 2, borderColor: '#F0FFE8', boxShadow: '0 2px 8px #A9C6FF' },
  pressed: { opacity: 0.7 },
  claimText: { fontSize: 30, fontWeight: 'bold', color: '#2140C8' },
  paleText: { color: '#6985C9' },
  claimedText: { color: colors.textSecondary },
  dot: {
    position: 'absolute',
    top: 2,
    right: 6,
    width: 12,
    height: 12,
    borderRadius: 6,
    backgroundColor: colors.attention,
  },
})
