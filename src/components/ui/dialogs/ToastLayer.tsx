/*
 * Keeps the visible toasts in state and hands a `show` function to the toast port on mount, so
 * that plain functions can raise toasts. A call creates its own opacity, an entrance timer and an
 * exit timer, and gets back the `hide` that a press and the exit timer use too.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { showToast, type ToastOptions } from '@/core/ports/toast'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

type Toast = Omit<ToastOptions, 'delay'> & { text: string; opacity: Animated.Value; hide: () => void }

const fade = (opacity: Animated.Value, toValue: number) =>
  Animated.timing(opacity, { toValue, duration: 200, useNativeDriver: nativeDriver })

/** Renders toasts above all screens and loading layers. Centred toasts stack; a repeated text replaces its toast. */
export function ToastLayer() {
  const [toasts, setToasts] = useState<Toast[]>([])

  useEffect(() => {
    const show = (text: string, duration: number, { delay = 0, onHide, ...look }: ToastOptions) => {
      const opacity = new Animated.Value(0)
      // The caller, a press and the exit timer can each call `hide`; the flag lets `onHide` run
      // once.
      let isHidden = false
      const hide = () => {
        if (isHidden) return
        isHidden = true
        onHide?.()
        // Without this, a toast hidden during its delay would still appear, and with its exit
        // timer cleared it would stay.
        clearTimeout(entrance)
        clearTimeout(exit)
        // Compares objects, not texts: the old timer of a replaced toast must not remove its
        // successor.
        fade(opacity, 0).start(() => setToasts((shown) => shown.filter((other) => other !== toast)))
      }
      const toast = { text, opacity, hide, ...look }
      const entrance = setTimeout(() => {
        // The text is also the React key, so two toasts with the same text can't be in the list
        // together.
        setToasts((shown) => [...shown.filter((other) => other.text !== text), toast])
        fade(opacity, 1).start()
      }, delay)
      // Both timers start now: a duration of 2500 with a delay of 500 leaves 2000 ms until the
      // fade-out.
      const exit = setTimeout(hide, duration)
      return hide
    }
    return showToast.is(show)
  }, [])

  return (
    <View style={[StyleSheet.absoluteFill, s.layer]}>
      {toasts.map(({ text, position, style, textStyle, opacity, hide }) => (
        <Animated.View
          key={text}
          role="alert"
          aria-live="polite"
          style={[s.toast, style, { opacity }, position !== undefined && { position: 'absolute', top: position }]}
        >
          <Pressable onPress={() => hide()}>
            <Text style={[s.text, textStyle]}>{text}</Text>
          </Pressable>
        </Animated.View>
      ))}
    </View>
  )
}

/**
 * With `box-none` the layer itself takes no touches, but the toasts in it do.
 */
const s = sheet({
  layer: { zIndex: 900, alignItems: 'center', justifyContent: 'center', gap: 16, pointerEvents: 'box-none' },
  toast: {
    maxWidth: '80%',
    paddingVertical: 20,
    paddingHorizontal: 32,
    borderRadius: 20,
    backgroundColor: '#1E2A3AE6',
    boxShadow: '0 4px 16px #1E2A3A40',
  },
  text: { color: '#FFF', fontSize: 28, lineHeight: 40, textAlign: 'center' },
})
