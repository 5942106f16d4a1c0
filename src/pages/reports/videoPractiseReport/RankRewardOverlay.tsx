import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { RankPointsPanel } from '@/components/rank-points-panel'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import type { RankInfo } from '@/core/api'
import { sheet } from '@/core/style/sheet'
import { deliver } from '@/core/user/outbox'

type Props = { course_pack_id: number; video_id: string; isReady: boolean }

/** Claims the rank points of a perfect practice when it mounts, and shows them once `isReady`. */
export function RankRewardOverlay({ course_pack_id, video_id, isReady }: Props) {
  const [rankInfo, setRankInfo] = useState<RankInfo>()
  const [isFinished, setIsFinished] = useState(false)

  useEffect(() => {
    deliver('rankPoints', { type: 2, course_pack_id, video_id }).then((sent) => {
      if (sent.end === 'granted') setRankInfo(sent.answer.data ?? undefined)
    })
  }, [course_pack_id, video_id])

  const close = () => setRankInfo(undefined)
  return (
    <ModalFrame
      isVisible={isReady && rankInfo !== undefined}
      backgroundOpacity={0.88}
      onBackdropPress={isFinished ? close : undefined}
      onFail={close}
    >
      <Pressable
        role="button"
        aria-label="关闭"
        disabled={!isFinished}
        onPress={close}
        style={[StyleSheet.absoluteFill, s.layer]}
      >
        <RankPointsPanel show rankInfo={rankInfo} onAnimationFinish={() => setIsFinished(true)} />
      </Pressable>
    </ModalFrame>
  )
}

const s = sheet({ layer: { alignItems: 'center', justifyContent: 'center', paddingBottom: 320 } })
