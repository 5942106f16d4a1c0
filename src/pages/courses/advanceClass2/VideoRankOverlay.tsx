import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { RankPointsPanel } from '@/components/rank-points-panel'
import { VideoFinishedBanner } from '@/components/rank-points-panel/VideoFinishedBanner'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import type { RankInfo } from '@/core/api'
import { sheet } from '@/core/style/sheet'

type Props = { rankInfo?: RankInfo; onClose: () => void }

/** The rank points that a watched video has earned. A tap closes it once this showing's animation has ended. */
export function VideoRankOverlay({ rankInfo, onClose }: Props) {
  const [animated, setAnimated] = useState<RankInfo>()
  const hasEnded = animated === rankInfo
  return (
    <ModalFrame isVisible={rankInfo !== undefined} onBackdropPress={hasEnded ? onClose : undefined} onFail={onClose}>
      <Pressable
        role="button"
        aria-label="关闭"
        disabled={!hasEnded}
        onPress={() => onClose()}
        style={[StyleSheet.absoluteFill, s.layer]}
      >
        <VideoFinishedBanner />
        <RankPointsPanel show rankInfo={rankInfo} onAnimationFinish={() => setAnimated(rankInfo)} />
      </Pressable>
    </ModalFrame>
  )
}

const s = sheet({ layer: { alignItems: 'center', justifyContent: 'center', gap: 16 } })
