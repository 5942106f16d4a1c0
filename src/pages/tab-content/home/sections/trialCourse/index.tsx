import { useLoadedDay } from '@/core/api/freshness'
import { useHomeData } from '../../data'
import { useIsInSight } from '../../exposure'
import { CODE } from '../../rules'
import { useIsBefore } from '../clock'
import { CardSection, type SectionProps } from '../Section'
import { isOfferOpen } from './rules'
import { TrialCard } from './TrialCard'

export function TrialCourse({ exposure }: SectionProps) {
  const isActive = useIsInSight(exposure, CODE.trialCourse)
  const trial = useHomeData('trialCourse')
  const hasTimeLeft = useIsBefore(trial?.deadline ?? 0)
  // Yesterday's offer stands while today's is on its way: the sections below must not move up and down.
  const isOutdated = useLoadedDay() !== trial?.day
  if (!trial || !isOfferOpen(trial.course, hasTimeLeft || isOutdated)) return null
  return (
    <CardSection>
      <TrialCard course={trial.course} isActive={isActive} />
    </CardSection>
  )
}
