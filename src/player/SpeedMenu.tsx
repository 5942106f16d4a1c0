import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { Controls } from './useControls'
import type { Speed } from './useSpeed'

export function SpeedMenu({ speed, controls, isLarge }: { speed: Speed; controls: Controls; isLarge?: boolean }) {
  if (!controls.isMenuOpen) return null
  const choose = (index: number) => {
    speed.choose(index)
    controls.setIsMenuOpen(false)
  }
  return (
    <View role="radiogroup" aria-label="播放速度" style={[s.menu, isLarge && s.largeMenu]}>
      {speed.options.map(({ label }, index) => (
        <Pressable
          key={label}
          role="radio"
          aria-checked={label === speed.label}
          onPress={() => choose(index)}
          style={s.entry}
        >
          <Text style={[s.label, isLarge && s.largeLabel, label === speed.label && s.chosen]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const s = sheet({
  menu: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    justifyContent: 'center',
    width: 120,
    backgroundColor: '#000000B3',
  },
  largeMenu: { width: 172 },
  entry: { alignItems: 'center', justifyContent: 'center', height: 100 },
  label: { fontSize: 28, fontWeight: '600', color: colors.white },
  largeLabel: { fontSize: 32 },
  chosen: { color: colors.primary },
})
