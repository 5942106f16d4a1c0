import xuesu from '@/pages/assets/advanceClass/rank-level-0.svg'
import xuemin from '@/pages/assets/advanceClass/rank-level-1.svg'
import xueba from '@/pages/assets/advanceClass/rank-level-2.svg'
import xueshen from '@/pages/assets/advanceClass/rank-level-3.svg'
import wangzhe from '@/pages/assets/advanceClass/rank-level-4.svg'
import geometry from '@/pages/assets/homepage/ranking/card-1.svg'
import arithmetic from '@/pages/assets/homepage/ranking/card-2.svg'
import problems from '@/pages/assets/homepage/ranking/card-3.svg'
import number0 from '@/pages/assets/homepage/ranking/number-0.svg'
import number1 from '@/pages/assets/homepage/ranking/number-1.svg'
import number2 from '@/pages/assets/homepage/ranking/number-2.svg'
import number3 from '@/pages/assets/homepage/ranking/number-3.svg'
import number4 from '@/pages/assets/homepage/ranking/number-4.svg'
import number5 from '@/pages/assets/homepage/ranking/number-5.svg'
import number6 from '@/pages/assets/homepage/ranking/number-6.svg'
import number7 from '@/pages/assets/homepage/ranking/number-7.svg'
import number8 from '@/pages/assets/homepage/ranking/number-8.svg'
import number9 from '@/pages/assets/homepage/ranking/number-9.svg'

/** Of the ranking race: its stars are written digit by digit. */
export const digits = [number0, number1, number2, number3, number4, number5, number6, number7, number8, number9]

/** What a child can join with. */
export const topicCards = [geometry, arithmetic, problems]

/** Badges by the rank's name. */
export const rankBadges: Partial<Record<string, number>> = {
  最强王者: wangzhe,
  智慧学神: xueshen,
  超强学霸: xueba,
  优秀学民: xuemin,
  奋斗学酥: xuesu,
}
