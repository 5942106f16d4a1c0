import { useState } from 'react'
import { Pressable, Text } from 'react-native'
import { track } from '@/analytics/events'
import { NicknameModal } from '@/components/nickname-modal'
import { StoreVersionCheckModal } from '@/components/update/StoreVersionCheckModal'
import { gradeName, roleName } from '@/core/learning/studyLevel'
import { navigate, type TabKey } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { BUILD_ENV } from '@/core/settings'
import { displayName, selectIsLogin, selectUserInfo, useAppDispatch, useAppSelector } from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { StudyProgressModal } from '@/pages/profile/StudyProgressModal'
import { os } from '@/platform/os'
import { TabScene } from './TabScene'

type Props = { activePageKey: TabKey }

const isTestBuild = BUILD_ENV === 'dev' || BUILD_ENV === 'test'

export default function UserPage(_: Props) {
  const dispatch = useAppDispatch()
  const isLogin = useAppSelector(selectIsLogin)
  const user = useAppSelector(selectUserInfo)
  const name = displayName(user)
  const [isChecking, setIsChecking] = useState(false)
  const [isNaming, setIsNaming] = useState(false)
  const [isSettingLevel, setIsSettingLevel] = useState(false)

  const rename = () => {
    track('点击_个人中心页_修改昵称')
    setIsNaming(true)
  }
  return (
    <>
      <TabScene color="#00A2FF" title={name || '小朋友'} text="很高兴见到你！">
        {isLogin && <Row text="修改昵称" onPress={rename} />}
        <Row
          text={`${gradeName(computeGradeAndUpdown(user.term).grade) ?? ''} ${roleName(user.role)}`}
          onPress={() => setIsSettingLevel(true)}
        />
        {os === 'android' && <Row text="版本更新" onPress={() => setIsChecking(true)} />}
        {isTestBuild && <Row text="神策url" onPress={() => navigate('sensorsSetting', {})} />}
      </TabScene>
      {isSettingLevel && (
        <StudyProgressModal
          show
          onBcakdropPress={() => setIsSettingLevel(false)}
          onSuccess={() => {
            ToastCustom('修改成功', 1000)
            setIsSettingLevel(false)
          }}
        />
      )}
      <NicknameModal
        isShow={isNaming}
        text={name}
        hide={() => setIsNaming(false)}
        cancel={() => track('点击_修改昵称弹窗_取消')}
        confirm={() => {
          track('点击_修改昵称弹窗_确认')
          dispatch(setUserInfoAsync())
        }}
      />
      {isChecking && <StoreVersionCheckModal fromUserPage onHide={() => setIsChecking(false)} />}
    </>
  )
}

const Row = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" style={({ pressed }) => [s.row, pressed && s.pressed]} onPress={onPress}>
    <Text style={s.text}>{text}</Text>
    <Text style={s.arrow}>›</Text>
  </Pressable>
)

const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 96,
    marginTop: 24,
    paddingHorizontal: 32,
    borderRadius: 24,
    backgroundColor: '#F5F7FA',
  },
  pressed: { opacity: 0.6 },
  text: { fontSize: 30, color: '#333' },
  arrow: { fontSize: 36, color: '#C9CED6' },
})
