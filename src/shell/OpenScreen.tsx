import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { overScreen } from '@/components/ui/dialogs/FullScreenOverlay'
import { ServerImage } from '@/components/ui/ServerImage'
import { jumpTo } from '@/core/navigation/jumpTarget'
import { useTouchPause } from '@/core/ports/touchPause'
import {
  selectCheckedVersion,
  selectUpdateInstallVersion,
  setOpenInfo,
  setOpenPaged,
  type UserState,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

const SECONDS = 5

/**
 * The launch banner over the tabs. The root tab page renders it while `openInfo.isActive` is set. It appears with its
 * picture, or not at all if that takes too long.
 */
export function OpenScreenOverlay({ openInfo }: { openInfo: UserState['openInfo'] }) {
  const dispatch = useAppDispatch()
  const [count, setCount] = useState(SECONDS)
  const [isSeen, setIsSeen] = useState(false)
  const { title = '', image_url, h5_url, applet_url, page_url } = openInfo
  // The offer of a store update lies above the banner until the user has answered it.
  const isCovered = useAppSelector((state) => selectUpdateInstallVersion(state) !== '' && !selectCheckedVersion(state))
  const leadsSomewhere = Boolean(h5_url || applet_url || page_url)

  const close = () => {
    dispatch(setOpenPaged(true))
    dispatch(setOpenInfo({ ...openInfo, isActive: false }))
  }
  const skip = () => {
    track('点击_活动通用_开屏页', { 活动名称: title, 按钮名称: '跳过按钮' })
    close()
  }
  const follow = () => {
    track('活动_点击入口', { 活动名称: title, 入口类型: '开屏页' })
    jumpTo(openInfo, { web: { 来源: '开屏页' } })
    close()
  }

  const appear = () => {
    setIsSeen(true)
    setCount(SECONDS)
  }

  useTouchPause(isSeen)
  useEffect(() => {
    if (isSeen) track('触发_活动开屏页', { 活动名称: title })
  }, [isSeen])
  useEffect(() => {
    if (isCovered) return
    const tick = setTimeout(() => (count > 1 ? setCount(count - 1) : close()), 1000)
    return () => clearTimeout(tick)
  }, [count, isCovered])

  return (
    <View accessibilityViewIsModal={isSeen} aria-hidden={!isSeen} style={[overScreen, s.layer, !isSeen && s.unseen]}>
      <Pressable
        role="button"
        aria-label={title || '活动'}
        disabled={!leadsSomewhere}
        style={StyleSheet.absoluteFill}
        onPress={follow}
      >
        <ServerImage source={image_url} contentFit="cover" onLoad={appear} style={StyleSheet.absoluteFill} />
      </Pressable>
      <Pressable role="button" style={({ pressed }) => [s.skip, pressed && s.pressed]} onPress={skip}>
        <Text style={s.skipText}>{`跳过\u00a0${count}`}</Text>
      </Pressable>
    </View>
  )
}

const s = sheet({
  layer: { backgroundColor: 'rgba(0,0,0,0.8)' },
  unseen: { opacity: 0, pointerEvents: 'none' },
  skip: {
    position: 'absolute',
    top: 100,
    right: 32,
    width: 130,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  pressed: { opacity: 0.8 },
  skipText: { color: colors.white, fontSize: 24 },
})
