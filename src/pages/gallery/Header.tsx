/*
 * Stacks the header bar in its variants: with and without the theme, with unread tips, stars, a
 * unit switch, a title too long for its space, and custom colours. The star count comes from the
 * store, so the section puts a sample there first.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { setUserStarsAll, useAppDispatch } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

export function Header() {
  const dispatch = useAppDispatch()
  // The last header shows its guide until its star handler runs.
  const [isGuiding, setIsGuiding] = useState(true)
  // Dispatched in an effect because a store update during render would disturb other components
  // that read it.
  useEffect(() => {
    dispatch(setUserStarsAll(12345))
  }, [dispatch])

  return (
    <View>
      <HeaderBar isTheme isCenter text="通知中心" tips={100} />
      <View style={s.dark}>
        <HeaderBar text="客服消息" isCenter tips={7} showStar from="客服消息页" />
      </View>
      <HeaderBar isTheme text="三年级上册 数学" showChangeIcon changeUnit={() => {}} />
      <HeaderBar isTheme isCenter text="一个很长很长、在按钮之间放不下的标题" showStar from="组件" />
      <HeaderBar isCenter text="章节选择" textColor="#000" leftBtnBg={s.white} leftBtnColor={colors.text} />
      <HeaderBar
        isTheme
        isCenter
        text="课后检测"
        showStar
        from="组件"
        guideShow={isGuiding}
        starHandle={() => setIsGuiding(false)}
      />
      <View style={s.below} />
    </View>
  )
}

const s = sheet({
  dark: { backgroundColor: '#1d1a3b' },
  white: { backgroundColor: colors.bluePale },
  below: { height: 90 },
})
