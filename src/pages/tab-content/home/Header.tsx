import { Image } from 'expo-image'
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import { useSyncExternalStore } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Avatar } from '@/components/ui/Avatar'
import { LineIcon } from '@/components/ui/LineIcon'
import { gradeName } from '@/core/learning/studyLevel'
import { entryNavigateFn, setParams } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { computeGradeAndUpdown } from '@/core/utils/format'
import loggedOut from '@/pages/assets/avator-unlogin.svg'
import type { ExposureTracker } from './exposure'
import { QuickEntries } from './QuickEntries'

/** The header's height, with the status bar. */
export const useHeaderHeight = () => useScreenInsets().top + scaleSize(114)

export function Header({ exposure, onSetGrade }: { exposure: ExposureTracker; onSetGrade: () => void }) {
  const { top } = useScreenInsets()
  const height = useHeaderHeight()
  const isActive = useSyncExternalStore(exposure.subscribe, exposure.isShown)
  const isLogin = useAppSelector(selectIsLogin)
  const { grade } = computeGradeAndUpdown(useAppSelector(selectUserInfo).term)
  return (
    <View style={[s.band, { height, paddingTop: top }]}>
      <View style={s.row}>
        {isLogin ? (
          <Pressable
            role="button"
            aria-label="我的"
            onPress={() => entryNavigateFn('UserPage', { setParams }, { 来源: '首页' })}
          >
            <Avatar size={hd(64, 48)} />
          </Pressable>
        ) : (
          <Pressable role="button" aria-label="登录" onPress={() => goLogin('首页登录按钮')}>
            <Image source={loggedOut} style={s.loggedOut} />
          </Pressable>
        )}
        <Pressable role="button" hitSlop={scaleSize(20)} onPress={() => onSetGrade()} style={s.grade}>
          <Text style={s.gradeText}>{gradeName(grade)}</Text>
          <LineIcon of={ChevronDown} size={30} strokeWidth={3.5} color="#438FFF" />
        </Pressable>
        <QuickEntries isActive={isActive} />
      </View>
    </View>
  )
}

const s = sheet({
  band: { position: 'absolute', top: 0, width: '100%', justifyContent: 'center', backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', height: hd(100, 75), paddingHorizontal: SIDE_SPACE },
  loggedOut: { width: hd(94, 72), height: hd(92, 70) },
  grade: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 8, marginRight: 'auto' },
  gradeText: { fontSize: 28, color: colors.text },
})
