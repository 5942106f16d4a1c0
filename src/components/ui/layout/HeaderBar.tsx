/*
 * Lays out a screen's header as a row: the back button on the left, the stars or a custom control
 * on the right, and the title in an absolute layer beneath them, so that their widths don't shift
 * it. `HeaderBar` passes its props on to these parts, which read the theme, the login, the balance
 * and the permission to skip from the store. Theme tokens override the default styles, and the
 * caller's colours and styles override both. A press reports to analytics first and then navigates
 * or calls the caller's handler.
 */
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import { type ReactNode, useEffect, useState } from 'react'
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { onEventWithAttributes, track } from '@/analytics/events'
import { Bubble } from '@/components/bubble'
import { useFreshQuery } from '@/core/api/useRequest'
import { back, entryNavigateFn, setParams } from '@/core/navigation'
import { isStored } from '@/core/storage'
import { selectIsLogin, selectshowSkip, selectThemeType, selectUserStars, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { starBalance } from '@/core/user/stars'
import { switchNumUnit } from '@/core/utils/format'
import switchUnit from '@/pages/assets/switch-unit.svg'
import { BackArrow } from './BackArrow'

/**
 * Every prop is optional: a bare bar has a white back arrow that goes one screen back, and no
 * title text.
 */
export type HeaderBarProps = {
  text?: string
  isCenter?: boolean
  /** Colours of the theme instead of white on dark. */
  isTheme?: boolean
  /**
   * Wins over the theme's colour, and `textStyle` wins over both.
   */
  textColor?: string
  textStyle?: StyleProp<TextStyle>
  backgroundColor?: string
  /**
   * Drops the side padding; the title's insets shrink by the same amount.
   */
  noNeedPadding?: boolean
  isBackButton?: boolean
  /**
   * Replaces the plain step back. A skipped login is tracked before it either way.
   */
  handleBack?: (event: GestureResponderEvent) => void
  leftBtnBg?: StyleProp<ViewStyle>
  leftBtnColor?: string
  /**
   * Takes the right end, so `right` is ignored when this is set.
   */
  showStar?: boolean
  /** What analytics calls the page. */
  from?: string
  /**
   * Runs on each press of the stars, before the star tab opens.
   */
  starHandle?: () => void
  /** Shows the guide below the stars; until it is gone, a press on them only calls `starHandle`. */
  guideShow?: boolean
  /** The number beside the title. */
  tips?: number
  showChangeIcon?: boolean
  changeUnit?: () => void
  /** A small control at the right end, for a bar without the stars. */
  right?: ReactNode
}

/** Whether a press on "back" means that this user skips the first login. */
function useIsSkippingLogin(from?: string) {
  // Stays false until the storage has answered, so a press before that isn't tracked as skipping.
  const [isSkipping, setIsSkipping] = useState(false)
  useEffect(() => {
    // Checked once, on mount; a later change of `from` has no effect.
    if (from === '登录') isStored('hasOperated').then((hasOperated) => setIsSkipping(!hasOperated))
  }, [])
  return isSkipping
}

export function HeaderBar(props: HeaderBarProps) {
  const { backgroundColor, noNeedPadding = false, showStar = false } = props
  const margin = noNeedPadding ? 0 : LEFT_SPACE
  return (
    <View style={[s.bar, { backgroundColor, paddingHorizontal: margin }]}>
      <Title {...props} margin={margin} />
      <BackButton {...props} />
      {showStar ? <StarButton {...props} /> : props.right}
    </View>
  )
}

/** The current theme's tokens, or undefined for an unthemed bar. */
function useTheme(isTheme = false) {
  // The selector is a hook and must run in every render, so the choice comes after it.
  const theme = themeList[useAppSelector(selectThemeType)]
  return isTheme ? theme : undefined
}

function Title({
  text,
  isCenter = false,
  isTheme,
  textColor,
  textStyle,
  tips = 0,
  showChangeIcon = false,
  changeUnit,
  showStar = false,
  margin,
}: HeaderBarProps & { margin: number }) {
  const theme = useTheme(isTheme)
  // The title never runs under the buttons; a centred one stays in the middle of the screen.
  const right = margin + scaleSize(showStar ? 220 : 100)
  // The right inset of 220 leaves room for the stars, which are 208 wide. A centred title takes
  // the same inset on the left, as unequal ones would move its middle; otherwise 100 is enough for
  // the back button's 80.
  const left = isCenter ? right : margin + scaleSize(100)
  const title = (
    <Text
      role="heading"
      numberOfLines={1}
      style={[s.title, theme?.styleColor1, textColor !== undefined && { color: textColor }, textStyle]}
    >
      {text}
    </Text>
  )
  // The badge appears from 1 upwards: 99 shows as it is, 100 as "99+".
  return (
    <View style={[s.titleLayer, { left, right }, isCenter && s.centred]}>
      {showChangeIcon ? (
        <Pressable role="button" onPress={() => changeUnit?.()} style={s.change}>
          {title}
          <Image source={switchUnit} style={s.changeIcon} />
        </Pressable>
      ) : (
        title
      )}
      {tips > 0 && (
        <View style={s.badge}>
          <Text style={s.badgeText}>{tips > 99 ? '99+' : tips}</Text>
        </View>
      )}
    </View>
  )
}

function BackButton({
  isBackButton = true,
  isTheme,
  handleBack = back,
  leftBtnBg,
  leftBtnColor,
  from,
}: HeaderBarProps) {
  const theme = useTheme(isTheme)
  const canSkip = useAppSelector(selectshowSkip)
  const isSkipping = useIsSkippingLogin(from)
  // Needs a surrounding screen: `useRoute` throws outside of one.
  const { name } = useRoute()

  // The event only accompanies the step back; `handleBack` runs whether or not the press counts as
  // skipping.
  const press = (event: GestureResponderEvent) => {
    if (isSkipping) track('点击_验证码登录页_跳过')
    handleBack(event)
  }

  // An empty view keeps the stars right-aligned.
  if (!isBackButton || (name === 'login' && !canSkip)) return <View />
  // The caller's colour comes first, then the theme's, then white.
  return (
    <BackArrow
      size={66}
      color={leftBtnColor ?? theme?.valueColor1 ?? colors.white}
      onPress={press}
      style={[s.back, theme?.styleBgColor4, leftBtnBg]}
    />
  )
}

const { queryKey, queryFn } = starBalance

function StarButton({ isTheme, from, starHandle, guideShow = false }: HeaderBarProps) {
  const theme = useTheme(isTheme)
  const isLogin = useAppSelector(selectIsLogin)
  const stars = useAppSelector(selectUserStars)
  // The result isn't used here, as the number shown comes from the store. Without a login no
  // request is made.
  useFreshQuery({ queryKey, queryFn }, { enabled: isLogin })

  const press = () => {
    track('点击_首页_星光中心入口', { 来源: from, 登录状态: isLogin ? '已登录' : '未登录' })
    onEventWithAttributes('15000', '点击星光中心悬浮入口', { page: from })
    starHandle?.()
    // Both events above are sent even while the guide shows; only the navigation is held back.
    if (!guideShow) entryNavigateFn('StarCenter', { setParams }, { 来源: '头部星光值' })
  }

  // The bubble stands beside the Pressable, not inside it, so a press on the bubble doesn't count
  // as one on the stars.
  return (
    <View>
      <Pressable
        role="button"
        onPress={press}
        style={({ pressed }) => [s.stars, theme?.styleBorderColor1, pressed && s.starsPressed]}
      >
        <Image source={star} style={s.star} />
        <View>
          <Text style={[s.starText, theme?.styleColor1]}>星光值</Text>
          <Text style={[s.starText, s.balance, theme?.styleColor3]}>{switchNumUnit(stars)}</Text>
        </View>
      </Pressable>
      {guideShow && (
        <View style={s.guide}>
          <Bubble text="完成练习可获得星光值奖励" width={230} pointsRight />
        </View>
      )}
    </View>
  )
}

/**
 * The guide hangs out of the bar: the stars start (110 - 88) / 2 = 11 below its top, and the guide
 * 101 below that, at 112 of 110. The bar's `zIndex` keeps it above the page content that follows.
 */
const s = sheet({
  bar: { zIndex: 99, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 110 },
  titleLayer: { position: 'absolute', flexDirection: 'row', alignItems: 'center', height: '100%' },
  centred: { justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 36, fontWeight: 'bold', color: colors.white },
  change: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  changeIcon: { width: 40, height: 40 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 30,
    height: 30,
    marginLeft: 6,
    paddingHorizontal: 4,
    borderRadius: 15,
    backgroundColor: '#f05c5c',
  },
  badgeText: { fontSize: 16, color: colors.white },
  back: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 80,
    height: 80,
    borderRadius: 30,
    backgroundColor: '#3D396A',
  },
  stars: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    width: 208,
    height: 88,
    borderWidth: 3,
    borderStyle: 'dashed',
    borderRadius: 40,
    borderColor: '#3c3957',
  },
  starsPressed: { opacity: 0.7 },
  star: { width: 48, height: 48 },
  starText: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  balance: { color: '#F9DF5B' },
  guide: { position: 'absolute', top: 101, right: 20, zIndex: 99 },
})
