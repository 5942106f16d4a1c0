import { View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Looping } from '@/platform/looping'

const STEPS = 19
const PAUSE = 500
const DURATION = PAUSE + 20_000
const slide: [number, number][] = [
  [0, 0],
  [PAUSE / DURATION, 0],
  [1, -STEPS * scaleSize(32)],
]

/** A window onto a row of avatars that slides past endlessly. */
export function AvatarTicker({ avatars, isActive }: { avatars: string[]; isActive: boolean }) {
  // 19 of the 20 faces, then the first five again, so that the jump back can't be seen.
  const row = [...avatars.slice(0, 5), ...avatars.slice(6, 20), ...avatars.slice(0, 5)]
  return (
    <View aria-hidden style={s.window}>
      <Looping property="translateX" frames={slide} duration={DURATION} isActive={isActive} style={s.row}>
        {row.map((avatar, at) => (
          <ServerImage key={at} source={avatar} style={s.avatar} />
        ))}
      </Looping>
    </View>
  )
}

const s = sheet({
  window: { width: 4 * 32, height: 32, overflow: 'hidden' },
  row: { position: 'absolute', flexDirection: 'row' },
  avatar: { width: 32, height: 32, borderRadius: 16, backgroundColor: colors.primaryPale },
})
