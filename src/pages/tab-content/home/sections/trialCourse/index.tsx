import { useHomeData } from '../../data'
import { useIsInSight } from '../../exposure'
import { CODE } from '../../rules'
import { useStands } from '../clock'
import { CardSection, type SectionProps } from '../Section'
import { isOfferOpen } from './rules'
import { TrialCard } from './TrialCard'

export function TrialCourse({ exposure }: SectionProps) {
  const isActive = useIsInSight(exposure, CODE.trialCourse)
  const trial = useHomeData('trialCourse')
  const hasTimeLeft = useStands(trial?.deadline ?? 0, trial?.day)
  if (!trial || !isOfferOpen(trial.course, hasTimeLeft)) return null
  return (
    <CardSection>
      <TrialCard course={trial.course} isActive={isActive} />
    </CardSection>
  )
}
