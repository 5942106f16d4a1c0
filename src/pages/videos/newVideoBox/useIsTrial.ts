import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { packIn } from '@/core/learning/syllabus'
import type { NewVideoBoxParams } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import { TOPIC_COURSE } from '@/player/course/rules'

/** Whether the lesson is still a trial. A topic course may be bought above the player, or prove paid while it plays. */
export function useIsTrial({ isTry = false, course_id, course_pack_type }: NewVideoBoxParams) {
  const course_pack_id = numberOf(course_id)
  const { data: isBought } = useRequest(
    [courseEntranceApi.getOfficialCatalogue, course_pack_id],
    async () => packIn(await courseEntranceApi.getOfficialCatalogue({ course_pack_id }))?.is_buy,
    { onFocus: true, enabled: Boolean(isTry) && course_pack_type === TOPIC_COURSE && course_pack_id > 0 },
  )
  return isTry && !isBought
}
