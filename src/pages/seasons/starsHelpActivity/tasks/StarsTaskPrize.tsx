/*
 * Draws a task's prize as a small tile with picture and count, and shows a name bubble for a
 * moment after a tap.
 */
import { Pressable, Text } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { NameBubble } from '@/components/rewards/NameBubble'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { sheet } from '@/core/style/sheet'
import { units } from '../looks'
import type { ActivityTask } from './rules'

/** A tap shows the prize's name; further taps don't prolong that. */
export function StarsTaskPrize({ prize: { icon, count, name } }: { prize: ActivityTask['awards'][number] }) {
  // While the name shows, `onPress` stops at `||`, so the 1500 ms count from the first tap.
  // `StarsPrizeBox` differs: it calls `showName` on every tap.
  const [isNamed, showName] = useBriefly<true>(1500)
  return (
    <Pressable role="button" aria-label={`${name}×${count}`} onPress={() => isNamed || showName(true)} style={s.tile}>
      <PrizePicture url={icon} size={units(64)} />
      <Text style={s.count}>×{count}</Text>
      {isNamed && <NameBubble name={name} />}
    </Pressable>
  )
}

/**
 * The zIndex lifts the tile above its siblings, or the button drawn after it could cover the
 * bubble.
 */
const s = sheet({
  tile: {
    zIndex: 1,
    alignItems: 'center',
    width: units(80),
    height: units(80),
    borderRadius: 16,
    backgroundColor: '#A4DFFF',
  },
  count: {
    position: 'absolute',
    right: 4,
    bottom: 0,
    fontSize: 24,
    lineHeight: 28,
    fontWeight: 'bold',
    color: '#0A2F5C',
  },
})
