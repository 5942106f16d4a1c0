import level0 from '@/pages/assets/advanceClass/rank-level-0.svg'
import level1 from '@/pages/assets/advanceClass/rank-level-1.svg'
import level2 from '@/pages/assets/advanceClass/rank-level-2.svg'
import level3 from '@/pages/assets/advanceClass/rank-level-3.svg'
import level4 from '@/pages/assets/advanceClass/rank-level-4.svg'

/** The badges of the ranking race, by the rank's name. */
export const rankPictures: Partial<Record<string, number>> = {
  奋斗学酥: level0,
  优秀学民: level1,
  超强学霸: level2,
  智慧学神: level3,
  最强王者: level4,
}
