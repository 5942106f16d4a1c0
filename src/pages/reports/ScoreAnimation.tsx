import { scoreAnimations } from '@/animations'
import { AnimationView } from '@/components/ui/AnimationView'
import { scoreBand } from '@/core/learning/scoreBand'
import { sheet } from '@/core/style/sheet'

type Props = { value: number; reView?: boolean }

/** Plays once for a fresh result. A reopened report shows the last frame. */
export function ScoreAnimation({ value, reView = false }: Props) {
  const band = scoreBand(value)
  if (band === undefined) return null
  return (
    <AnimationView
      source={scoreAnimations[band]}
      loop={false}
      autoPlay={!reView}
      progress={reView ? 1 : 0}
      contentStyle={s.animation}
    />
  )
}

const s = sheet({ animation: { width: 900 } })
