import { useHome } from '../../data'
import { useIsInSight } from '../../exposure'
import { CODE } from '../../rules'
import { useIsBefore } from '../clock'
import { CardSection, type SectionProps } from '../Section'
import { isOfferOpen } from './rules'
import { TrialCard } from './TrialCard'

export function TrialCourse({ exposure }: SectionProps) {
  const isActive = useIsInSight(exposure, CODE.trialCourse)
  const course = useHome('trialCourse')
  const hasTimeLeft = useIsBefore(useHome('trialDeadline'))
  if (!course || !isOfferOpen(course, hasTimeLeft)) return null
  return (
    <CardSection>
      <TrialCard course={course} isActive={isActive} />
    </CardSection>
  )
}
