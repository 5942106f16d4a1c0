import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { navigate } from '@/core/navigation'
import { settings } from '@/core/settings'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'

const picture = `${settings.resourceOrigin}/app/questionnaire.png`
const END = new Date(2021, 11, 21)

/** A button that floated over the list until the survey's end date. It no longer shows. */
export function Questionnaire() {
  const [isOpen] = useState(() => Date.now() < END.getTime())
  if (!isOpen) return null
  return (
    <Pressable
      role="button"
      aria-label="问卷"
      onPress={() => navigate('webContentForNotice', { url: settings.questionnairePage })}
      style={s.button}
    >
      <Image source={picture} style={StyleSheet.absoluteFill} />
    </Pressable>
  )
}

const s = StyleSheet.create({
  button: {
    position: 'absolute',
    top: DEVICE_REAL_HEIGHT * 0.58,
    right: scaleSize(20),
    width: scaleSize(154),
    height: scaleSize(158),
  },
})
