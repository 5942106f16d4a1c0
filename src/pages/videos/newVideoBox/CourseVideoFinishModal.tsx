import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { RankPointsPanel } from '@/components/rank-points-panel'
import { VideoFinishedBanner } from '@/components/rank-points-panel/VideoFinishedBanner'
import type { RankInfo } from '@/core/api'
import { DimLayer, FinishDialog } from '../PlayerDialog'

/** The rank points first, if the lesson has earned any, and after a tap the congratulation. */
export function CourseVideoFinishModal({ rankInfo, onBack }: { rankInfo?: RankInfo; onBack: () => void }) {
  const [rank, setRank] = useState<'running' | 'finished' | 'dismissed'>('running')
  if (!rankInfo || rank === 'dismissed') return <FinishDialog onBack={onBack} />
  return (
    <DimLayer>
      <VideoFinishedBanner />
      <RankPointsPanel show rankInfo={rankInfo} onAnimationFinish={() => setRank('finished')} />
      {rank === 'finished' && (
        <Pressable
          role="button"
          aria-label="继续"
          onPress={() => setRank('dismissed')}
          style={StyleSheet.absoluteFill}
        />
      )}
    </DimLayer>
  )
}
