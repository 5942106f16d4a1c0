import { useEffect, useState } from 'react'
import { Animated, type ColorValue, Pressable, StyleSheet } from 'react-native'
import { useIsInView } from '@/core/navigation/useIsOnTop'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { onAppState } from '@/platform/appState'
import { nativeDriver } from '@/platform/nativeDriver'
import { checkPushPermission } from '@/platform/notifications'

type Props = {
  checked?: boolean
  /** Set when the parent has just confirmed the notification permission; turns the switch on. */
  permissionChecked?: boolean
  /** A plain switch, which has nothing to do with notifications. */
  firstChangeAlway?: boolean
  /** `byUser` is true for a tap, false when the switch changed itself. */
  onValueChange?: (isOn: boolean, byUser: boolean) => void
  /** A tap that the switch refused, since notifications are not allowed. */
  onNoPermisson?: (isOn: boolean) => void
  width?: number
  height?: number
  background?: ColorValue
  falseBackground?: ColorValue
  bordercolor?: ColorValue
  falseBordercolor?: ColorValue
  thumbColor?: ColorValue
  'aria-label'?: string
}

const BORDER = scaleSize(2)
const START = scaleSize(2)

/** Tied to the permission for notifications unless `firstChangeAlway` is set: without it, the switch stays off. */
export function ToggleSwitch(props: Props) {
  const {
    checked,
    permissionChecked,
    firstChangeAlway = false,
    onValueChange,
    onNoPermisson,
    width = scaleSize(68),
    height = scaleSize(36),
    background = '#35D174',
    falseBackground = '#817f7f',
    bordercolor = background,
    falseBordercolor = falseBackground,
    thumbColor = colors.white,
    'aria-label': label,
  } = props
  const isInView = useIsInView()
  const [isOn, setIsOn] = useState(false)
  /** Undefined until the permission check resolves. */
  const [isAllowed, setIsAllowed] = useState<boolean>()
  const [{ left, cover }] = useState(() => ({ left: new Animated.Value(START), cover: new Animated.Value(1) }))

  useEffect(() => {
    if (!isInView || firstChangeAlway) return
    const check = () =>
      checkPushPermission().then(
        ({ status }) => setIsAllowed(status === 'granted'),
        () => {},
      )
    check()
    // The user may have changed it in the system's settings.
    return onAppState((state) => {
      if (state === 'active') check()
    })
  }, [isInView, firstChangeAlway])

  // `props` changes identity only when the parent re-renders, so a tap's state holds until then.
  useEffect(() => {
    if (!isInView) return
    if (firstChangeAlway) return setIsOn(checked === true)
    if (permissionChecked === true) {
      setIsOn(true)
      onValueChange?.(true, false)
    } else if (isAllowed) {
      setIsOn(checked === true)
    } else {
      setIsOn(false)
      if (isAllowed === false && checked !== false) onValueChange?.(false, false)
    }
  }, [props, isInView, isAllowed])

  const end = width - height - scaleSize(2)
  useEffect(() => {
    // The native driver can't animate `left`.
    Animated.spring(left, { toValue: isOn ? end : START, useNativeDriver: false }).start()
    Animated.timing(cover, { toValue: isOn ? 0 : 1, duration: 100, useNativeDriver: nativeDriver }).start()
  }, [isOn, end, left, cover])

  const press = () => {
    if (!firstChangeAlway && !isAllowed) return onNoPermisson?.(isOn)
    setIsOn(!isOn)
    onValueChange?.(!isOn, true)
  }

  const thumb = height - scaleSize(6)
  const radius = Math.min(width, height) / 2
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      onPress={press}
      style={{
        width,
        height,
        justifyContent: 'center',
        borderRadius: radius,
        borderWidth: BORDER,
        borderColor: isOn ? bordercolor : falseBordercolor,
        backgroundColor: isOn ? background : falseBackground,
      }}
    >
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          { borderRadius: radius, backgroundColor: falseBackground, transform: [{ scale: cover }] },
        ]}
      />
      <Animated.View
        style={{
          position: 'absolute',
          left,
          width: thumb,
          height: thumb,
          borderRadius: thumb / 2,
          backgroundColor: thumbColor,
        }}
      />
    </Pressable>
  )
}
