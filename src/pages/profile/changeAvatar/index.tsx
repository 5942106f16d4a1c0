/*
 * Shows the page where the user changes the avatar photo or the frame around it. useFrames
 * supplies the frames, the selection and the save, while usePhotoChange runs the photo from the
 * sheet to the saved address. Tapping a cell only tries a frame on, and the button at the bottom
 * then saves it or leads to the pay page if it is locked. The two flows share the card at the top
 * but not their state.
 */
import { Image } from 'expo-image'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { extendWithZhuge, useZhugeEnterPage } from '@/analytics/pageHooks'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { selectThemeType, selectVipTime, useAppSelector } from '@/core/store'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { useMembership } from '@/core/user/useIsMember'
import { formatCountTime } from '@/core/utils/format'
import { AvatarCard } from './AvatarCard'
import { FrameCell } from './FrameCell'
import { PhotoSheet } from './PhotoSheet'
import { isLocked } from './rules'
import { useFrames } from './useFrames'
import { usePhotoChange } from './usePhotoChange'

/**
 * photo.uploadPage has to stay in the tree, because the hidden page in it does the uploading.
 * Without it a picked photo would never be sent.
 */
export default function ChangeAvatarPage() {
  const { srcChangeAvatar, valueChangeAvatar } = themeList[useAppSelector(selectThemeType)]
  const guard = useParentGate(useIsInIosReview())
  const { request, frames, wornId, selected, preview, tryOn, wear, isBusy } = useFrames()
  // The first part of the formatted time is the number of days, which the card shows for
  // membership frames.
  const [memberDays] = formatCountTime(useMembership(selectVipTime))
  const photo = usePhotoChange()
  useZhugeEnterPage('进入_更换头像页')

  // A locked frame is never saved from here: the press goes through the parent gate to the pay
  // page. With no frame at all isLocked(undefined) is false and the second test fails too, so
  // nothing happens.
  const confirm = () => {
    if (isLocked(selected)) guard(() => navigate('payCenter', { 来源: '更换头像框' }))
    else if (selected) wear(selected)
  }
  // Photos don't depend on the selected frame, so the sheet opens even when that frame is locked.
  const openSheet = () => {
    track('点击_更换头像页_换头像')
    photo.setIsSheetShown(true)
  }

  // The load row appears only while there are neither frames nor a response, so frames already in
  // the store stay visible during a reload. A cell is matched to selected by reference, which
  // works because useFrames takes selected from this same array. The worn frame is matched by its
  // id.
  return (
    <Screen
      header={{ title: '更换头像', isCenter: true }}
      backdrop={<Image source={srcChangeAvatar.bg} contentPosition="bottom" style={srcChangeAvatar.bgStyle} />}
    >
      {photo.uploadPage}
      <AvatarCard selected={selected} preview={preview} memberDays={memberDays} onPressAvatar={openSheet} />
      <View style={s.titleRow}>
        <Image source={srcChangeAvatar.icon1} style={[s.ornament, s.mirrored]} />
        <Text style={[s.title, { color: valueChangeAvatar.txt1 }]}>更换头像框</Text>
        <Image source={srcChangeAvatar.icon1} style={s.ornament} />
      </View>
      {frames.length === 0 && !request.data && <LoadRow isLoading={request.isFetching} onRetry={request.reload} />}
      <ScrollView role="radiogroup" showsVerticalScrollIndicator={false} contentContainerStyle={s.grid}>
        {frames.map((frame) => (
          <FrameCell
            key={frame.f_id}
            frame={frame}
            isSelected={frame === selected}
            isWorn={frame.f_id === wornId}
            onPress={extendWithZhuge(() => tryOn(frame.f_id), '点击_更换头像页_保存头像框')}
          />
        ))}
      </ScrollView>
      <PillButton
        text={isLocked(selected) ? '前往获得' : '保存设置'}
        color={isLocked(selected) ? '#FFB114' : '#66c8ff'}
        isBusy={isBusy}
        onPress={confirm}
        style={s.confirm}
      />
      <PhotoSheet isShown={photo.isSheetShown} onChoose={photo.choose} onCancel={() => photo.setIsSheetShown(false)} />
    </Screen>
  )
}

/**
 * The confirm button floats over the list, and the grid's bottom padding of 220 lets the last row
 * scroll clear of it. One ornament picture serves both sides of the title, flipped on the left by
 * mirrored.
 */
const s = sheet({
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    marginVertical: hd(48, 80),
  },
  title: { fontSize: hd(34, 42), fontWeight: 'bold' },
  ornament: { width: 120, height: 32 },
  mirrored: { transform: [{ scaleX: -1 }] },
  grid: {
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: hd(32, 64),
    width: hd(666, 1156),
    paddingBottom: 220,
  },
  confirm: { position: 'absolute', bottom: 72, alignSelf: 'center', width: 506 },
})
