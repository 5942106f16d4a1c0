/*
 * Shows one part with its video player, video tiles and practice card, and may offer the next
 * level before a practice starts. `usePartPage` loads the part and owns the video selection and
 * playback. The loaded counts decide through `offerText` whether a next level is requested. A
 * press on the card then opens either the dialog or the practice, and accepting the offer moves
 * this same page on to the new level.
 */
import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { type NextZsd, type SyncId, syncLearnApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { updateSyncLearnList } from '@/core/learning/lists'
import { PART_PRACTICE } from '@/core/learning/practiceKinds'
import { navigate, useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { SyncVideoPlayer } from '../player/SyncVideoPlayer'
import { usePartPage } from '../usePartPage'
import { fullScreenParams, VIP_LEVEL } from '../videoParams'
import { NextLevelDialog } from './NextLevelDialog'
import { PracticeCard } from './PracticeCard'
import { levelLabel, offerText, practiceOf } from './rules'
import { VideoTiles } from './VideoTiles'

/** Delay in ms before the page switches to the next level's id, so that the practice page covers it first. */
const SWITCH_AFTER = 100

const trackPress = (按钮名称: string, more = {}) => track('小节页-按钮点击', { 按钮名称, ...more })

export default function SyncLearnInfoPage() {
  const params = useParams('syncLearnInfo')
  // Unset until an offered level is accepted. From then on it outranks the route's `part_id`, so
  // the page changes its part without a navigation of its own.
  const [takenLevelId, setTakenLevelId] = useState<SyncId>()
  // Kept as it was when the dialog opened: a reload of the part may withdraw the offer meanwhile.
  const [shownOffer, setShownOffer] = useState<{ text: string; level: NextZsd }>()
  const part_id = takenLevelId ?? params.part_id
  const { request, part, selected, select, isPlaying, pause, playerProps } = usePartPage({
    part_id,
    onLoaded: updateSyncLearnList,
  })
  useZhugeEnterPage('同步学-进入小节', { 小节名: part?.name ?? '' })

  const offer = part && offerText(part)
  // Falls back to the loaded part's id when the route gives none. It is empty while neither is
  // known, but then there is no offer either and the request below stays disabled.
  const name_id = part_id ?? part?.part_id ?? ''
  // The four counts are not sent to the server. They belong to the key so that a practice which
  // changes them, say `timu_oknum` from 25 to 26, asks for the next level anew.
  const { data: next } = useRequest(
    [
      syncLearnApi.getSyncLearnPartInfoNext,
      name_id,
      part?.full_right_num,
      part?.timu_failnum,
      part?.timu_num,
      part?.timu_oknum,
    ],
    async () => (await syncLearnApi.getSyncLearnPartInfoNext({ do_type: PART_PRACTICE, name_id })).data,
    { enabled: offer !== undefined },
  )
  // Undefined for a part without videos, which drops the whole video section below.
  const video = part?.videos[selected]

  // Serves the card directly and the dialog's second button, hence the clearing of the offer
  // before it navigates.
  const practise = () => {
    setShownOffer(undefined)
    if (part) navigate('webContentVideo', practiceOf(part))
  }

  // Playback pauses first, since both outcomes cover the player. The dialog needs a reason and a
  // level with an id; while the next level is still loading, or if its request failed, the press
  // goes straight to this part's practice.
  const pressCard = () => {
    trackPress('知识点练习')
    pause()
    if (offer && next?.name_id) setShownOffer({ text: offer, level: next })
    else practise()
  }

  // The level is read before the offer is cleared, as the navigation and the timer still need it.
  // Once the offer is gone, a further press does nothing.
  const takeNextLevel = () => {
    if (!shownOffer) return
    const { level } = shownOffer
    setShownOffer(undefined)
    navigate('webContentVideo', practiceOf(level))
    // Changing the id makes `usePartPage` load the new level, so this runs after the practice page
    // has been opened on top.
    setTimeout(() => setTakenLevelId(level.name_id), SWITCH_AFTER)
  }

  // The dialog stands outside `LoadState` and reads `shownOffer`, so its content doesn't depend on
  // the state of the part's request.
  return (
    <Screen edges={['top']} header={{ title: part?.name, isCenter: true, textStyle: s.title, from: '同步学习详情页' }}>
      <LoadState request={request}>
        {({ part }) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
            {video && (
              <>
                <Heading text="知识点视频" />
                <View onTouchEnd={() => trackPress('播放视频')} style={s.playerBox}>
                  <SyncVideoPlayer
                    {...playerProps}
                    id={video.id}
                    uri={video.url}
                    videoName={video.name}
                    partName={part.name}
                    partNumber={part.part_id}
                    isFullScreenChange={(currentTime) =>
                      navigate('videoContent', {
                        ...fullScreenParams(video, '同步学详情页', VIP_LEVEL.everyone),
                        currentTime,
                        partName: part.name,
                        partNumber: part.part_id,
                      })
                    }
                  />
                </View>
                <Text numberOfLines={1} style={s.videoName}>
                  {video.name}
                </Text>
                <VideoTiles
                  videos={part.videos}
                  selected={selected}
                  isPlaying={isPlaying}
                  onSelect={(index) => {
                    select(index)
                    trackPress('切换视频', { 目标视频: part.videos[index]?.name })
                  }}
                />
              </>
            )}
            <Heading text="知识点练习" />
            <PracticeCard part={part} onPress={pressCard} />
            <MeadowFooter minHeight={40} />
          </ScrollView>
        )}
      </LoadState>
      <NextLevelDialog
        show={shownOffer !== undefined}
        text={shownOffer?.text}
        nextLevel={shownOffer ? levelLabel(shownOffer.level) : ''}
        confirm={takeNextLevel}
        close={practise}
      />
    </Screen>
  )
}

const Heading = ({ text }: { text: string }) => (
  <View style={s.heading}>
    <Image source={box} style={s.headingPicture} />
    <Text role="heading" style={s.headingText}>
      {text}
    </Text>
  </View>
)

const s = sheet({
  title: { fontSize: 32 },
  content: { flexGrow: 1, gap: 20, paddingHorizontal: SIDE_SPACE },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16 },
  headingPicture: { width: 44, height: 44 },
  headingText: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  playerBox: { overflow: 'hidden', aspectRatio: 16 / 9, borderRadius: 24 },
  videoName: { fontSize: 30, fontWeight: '600', color: colors.text },
})
