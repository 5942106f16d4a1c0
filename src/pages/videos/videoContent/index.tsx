/*
 * Puts the player page together: the video surface, the touch layer, the controls and the dialogs.
 * `useSyncPlayer` holds the state and the actions, and this page maps its `layer` and `isCut` to
 * the dialog that is visible. Siblings are drawn in order, so the controls lie above the touch
 * layer and the dialogs above both.
 */
import { StyleSheet, View } from 'react-native'
import { Spinner } from '@/components/ui/layout/LoadState'
import { useParams } from '@/core/navigation'
import { textOf } from '@/core/utils/safe'
import { TapArea } from '@/player/controlParts'
import { SpeedMenu } from '@/player/SpeedMenu'
import { useSpeed } from '@/player/useSpeed'
import { VideoFailure } from '@/player/VideoFailure'
import { VideoSurface } from '@/player/VideoSurface'
import { LandscapeScreen } from '../LandscapeScreen'
import { SyncVideoExitModal, SyncVideoFinishModal, SyncVideoLoginModal, SyncVideoVipModal, TipText } from './overlays'
import { knowledgePointOf, offersPractice, type Params, SPEEDS } from './rules'
import { SyncControls } from './SyncControls'
import { useSyncPlayer } from './useSyncPlayer'

/**
 * The key ties all player state to the video number: a new number remounts `SyncVideo`, so
 * position, dialog and watch record start afresh.
 */
export default function VideoContentPage() {
  const params = useParams('videoContent')
  // A push can hand the open page another video.
  return <SyncVideo key={params.videonumber} params={params} />
}

function SyncVideo({ params }: { params: Params }) {
  const player = useSyncPlayer(params)
  const speed = useSpeed('syncSpeedIndex', SPEEDS)
  const { video, controls, watch, layer, isActive } = player
  const name = textOf(params.videoname)
  // Spread into the exit and finish dialogs, which both report the video and whether it was
  // finished.
  const subject = { videonumber: params.videonumber, playFinish: watch.isFinished }

  // The two back actions differ: leaving from the exit dialog goes through `leave`, which
  // completes the watch record first, while the finish dialog goes straight back. The member offer
  // has two triggers, the trial cut, which needs no `layer`, and 做练习 pressed during a trial. A
  // toast is held back during the cut so that it does not cover the offer.
  return (
    <LandscapeScreen>
      <VideoSurface video={video} paused={!isActive} rate={speed.rate} onLoad={player.onLoad} onEnd={player.onEnd} />
      <TapArea onPress={() => controls.toggle(isActive)} />
      {video.isLoading && !video.hasFailed && (
        <View style={[StyleSheet.absoluteFill, s.spinner]}>
          <Spinner />
        </View>
      )}
      {video.hasFailed && <VideoFailure onRetry={video.retry} />}
      <SyncControls player={player} name={name} speedLabel={speed.label} />
      <SpeedMenu isLarge speed={speed} controls={controls} />

      <SyncVideoExitModal {...subject} isShow={layer === 'exit'} handleBack={player.leave} handleOk={player.play} />
      <SyncVideoFinishModal
        {...subject}
        isShow={layer === 'finish'}
        stars={watch.stars}
        isHavePractise={knowledgePointOf(params) !== ''}
        flag={offersPractice(params)}
        handleBack={player.goBack}
        handleOk={player.practise}
      />
      <SyncVideoLoginModal
        isShow={layer === 'loginAtEnd' || layer === 'loginForPractice'}
        closeFn={player.closeLogin}
        goLogin={player.logIn}
      />
      <SyncVideoVipModal
        isShow={player.isCut || layer === 'offerForPractice'}
        isClickGoPractise={layer === 'offerForPractice'}
        videoName={name}
        tryInfo={player.tryInfo}
        backFn={player.closeOffer}
        videoBtnHandle={player.openPayCenter}
      />
      {player.toast !== '' && !player.isCut && <TipText text={player.toast} />}
    </LandscapeScreen>
  )
}

/**
 * Lets taps pass through the spinner to the touch layer, so the controls can be toggled while the
 * video loads.
 */
const s = StyleSheet.create({ spinner: { pointerEvents: 'none' } })
