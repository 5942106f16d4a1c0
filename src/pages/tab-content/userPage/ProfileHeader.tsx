import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import PencilLine from 'lucide-react-native/icons/pencil-line'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { NicknameModal } from '@/components/nickname-modal'
import { Avatar } from '@/components/ui/Avatar'
import { LineIcon } from '@/components/ui/LineIcon'
import { navigate, useFocusedEffect } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { goLogin } from '@/core/session/goLogin'
import { storage } from '@/core/storage'
import {
  displayName,
  selectAvatarCacheUrl,
  selectIsLogin,
  selectShowAvatarQiPao,
  selectUserInfo,
  setShowAvatarQiPao,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import visitorAvatar from '@/pages/assets/avator-unlogin.svg'
import { StudyProgressModal } from '@/pages/profile/StudyProgressModal'
import { preloadPicture } from '@/platform/pictures'
import { levelLabel } from './rules'

function OwnAvatar() {
  const dispatch = useAppDispatch()
  const isHintDue = useAppSelector(selectShowAvatarQiPao)
  const { user_avatar } = useAppSelector(selectUserInfo)
  const justChosen = useAppSelector(selectAvatarCacheUrl)

  // The account's picture is then ready when it replaces the local one.
  useFocusedEffect(() => {
    if (user_avatar && justChosen) preloadPicture(user_avatar)
  }, [user_avatar, justChosen])

  const open = () => {
    if (isHintDue) {
      dispatch(setShowAvatarQiPao(false))
      storage.save({ key: 'showAvatarQiPao', data: true, expires: null })
    }
    sensorsTrack('userpage_CLICK', { target_page: '更换头像页' })
    navigate('changeAvatar', { 来源: '个人中心' })
  }

  return (
    <Pressable role="button" aria-label="更换头像" onPress={open}>
      <Avatar size={hd(112, 160)} />
      {isHintDue && (
        <View style={s.hint}>
          <View style={s.hintTip} />
          <Text style={s.hintText}>点我换头像</Text>
        </View>
      )}
    </Pressable>
  )
}

function VisitorAvatar() {
  const logIn = () => {
    track('点击_登录注册按钮', { 来源: '首页' })
    goLogin('首页登录按钮')
  }
  return (
    <Pressable role="button" aria-label="登录" onPress={logIn}>
      <Image source={visitorAvatar} style={s.visitor} />
    </Pressable>
  )
}

function NameLine() {
  const name = displayName(useAppSelector(selectUserInfo))
  const isVip = useIsMember()
  const [isNaming, setIsNaming] = useState(false)

  const rename = () => {
    track('点击_个人中心页_修改昵称')
    setIsNaming(true)
  }

  return (
    <>
      <Pressable
        role="button"
        aria-label={`${name}，${isVip ? '会员' : '非会员'}，修改昵称`}
        onPress={rename}
        style={s.nameLine}
      >
        <Text role="heading" numberOfLines={1} style={s.name}>
          {name}
        </Text>
        <LineIcon of={PencilLine} size={32} color={colors.textSecondary} />
        <View style={[s.badge, isVip && s.memberBadge]}>
          {isVip && <Image source={crown} style={s.crown} />}
          <Text style={[s.badgeText, isVip && s.memberBadgeText]}>VIP</Text>
        </View>
      </Pressable>
      <NicknameModal
        isShow={isNaming}
        text={name}
        hide={() => setIsNaming(false)}
        cancel={() => track('点击_修改昵称弹窗_取消')}
        confirm={() => track('点击_修改昵称弹窗_确认')}
      />
    </>
  )
}

function GradePill() {
  const { term, role } = useAppSelector(selectUserInfo)
  const [isChoosing, setIsChoosing] = useState(false)
  const onSuccess = () => {
    ToastCustom('修改成功', 1000)
    setIsChoosing(false)
  }
  return (
    <>
      <Pressable role="button" onPress={() => setIsChoosing(true)} style={s.pill}>
        <Text style={s.pillText}>{levelLabel(term, role)}</Text>
        <LineIcon of={ChevronRight} size={28} color={colors.textSecondary} />
      </Pressable>
      {isChoosing && <StudyProgressModal show onBcakdropPress={() => setIsChoosing(false)} onSuccess={onSuccess} />}
    </>
  )
}

export function ProfileHeader() {
  const isLogin = useAppSelector(selectIsLogin)
  return (
    <View style={s.header}>
      {isLogin ? <OwnAvatar /> : <VisitorAvatar />}
      <View style={s.lines}>
        {isLogin ? <NameLine /> : <Text style={s.invitation}>登录即可保存学习成果!</Text>}
        <GradePill />
      </View>
    </View>
  )
}

const s = sheet({
  header: { zIndex: 1, flexDirection: 'row', alignItems: 'center', gap: hd(24, 40) },
  visitor: { width: hd(160, 230), height: hd(160, 230) },
  hint: {
    position: 'absolute',
    bottom: -26,
    alignSelf: 'center',
    alignItems: 'center',
    width: 156,
    borderRadius: 22,
    backgroundColor: colors.red,
  },
  hintTip: {
    position: 'absolute',
    top: -6,
    width: 16,
    height: 16,
    backgroundColor: colors.red,
    transform: [{ rotate: '45deg' }],
  },
  hintText: { fontSize: 24, lineHeight: 42, fontWeight: 'bold', color: colors.white },
  lines: { flex: 1, alignItems: 'flex-start', gap: 16 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 14, maxWidth: '100%' },
  name: { flexShrink: 1, fontSize: hd(40, 52), fontWeight: 'bold', color: colors.text },
  invitation: { fontSize: hd(36, 44), fontWeight: 'bold', color: colors.text },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 40,
    paddingHorizontal: 14,
    borderRadius: 20,
    backgroundColor: colors.mist,
  },
  memberBadge: { backgroundColor: '#FFE08A' },
  crown: { width: 30, height: 30 },
  badgeText: { fontSize: 24, fontWeight: 'bold', fontStyle: 'italic', color: '#5B6878' },
  memberBadgeText: { color: '#7A4A00' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 56,
    paddingLeft: 24,
    paddingRight: 12,
    borderRadius: 28,
    backgroundColor: '#FFFFFFCC',
  },
  pillText: { fontSize: hd(26, 30), color: colors.text },
})
