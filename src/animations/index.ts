import type { AnimationDocument } from '@/platform/animationPlayer'

/** A lazily loaded Lottie document. Its size is declared here, so that the layout doesn't shift when it loads. */
const document = (w: number, h: number, load: () => Promise<{ default: AnimationDocument }>) => ({ w, h, load })

export const goodsLightAnimation = document(1125, 1125, () => import('./documents/goodsLightAnimation.json'))
export const selectingQuestionsAnimation = document(
  750,
  1624,
  () => import('./documents/selectingQuestionsAnimation.json'),
)

export const rankUpAnimation1 = document(238, 238, () => import('./documents/rankUpAnimation1.json'))
export const rankUpAnimation2 = document(238, 238, () => import('./documents/rankUpAnimation2.json'))
export const rankUpAnimation3 = document(238, 238, () => import('./documents/rankUpAnimation3.json'))
export const rankUpAnimation4 = document(238, 238, () => import('./documents/rankUpAnimation4.json'))

/** Its pictures are files of the app host: play it with `imageAssetsFolder` "lottie". */
export const fullScoreAnimation = document(812, 812, () => import('./documents/fullScoreAnimation.json'))

export const medalAnimationB = document(500, 500, () => import('./documents/medalAnimationB.json'))
export const medalAnimationAMinus = document(500, 500, () => import('./documents/medalAnimationAMinus.json'))
export const medalAnimationA = document(500, 500, () => import('./documents/medalAnimationA.json'))
export const medalAnimationAPlus = document(500, 500, () => import('./documents/medalAnimationAPlus.json'))
export const medalAnimationS = document(500, 500, () => import('./documents/medalAnimationS.json'))

export const levelBgAnimationA = document(750, 1624, () => import('./documents/levelBgAnimationA.json'))
export const levelBgAnimationBPlus = document(750, 1624, () => import('./documents/levelBgAnimationBPlus.json'))
export const levelBgAnimationC = document(750, 1624, () => import('./documents/levelBgAnimationC.json'))
export const levelBgAnimationD = document(750, 1624, () => import('./documents/levelBgAnimationD.json'))

/** Indexed by `scoreBand`: from a score of 0 to a full score. */
export const scoreAnimations = [
  document(900, 360, () => import('./documents/scoreAnimation0.json')),
  document(900, 360, () => import('./documents/scoreAnimation1.json')),
  document(900, 360, () => import('./documents/scoreAnimation2.json')),
  document(900, 360, () => import('./documents/scoreAnimation3.json')),
  document(900, 360, () => import('./documents/scoreAnimation4.json')),
  document(900, 360, () => import('./documents/scoreAnimation5.json')),
] as const
