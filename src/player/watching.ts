import { fractionOf } from '@/core/utils/safe'

/** Seconds that a trial may play. */
export const TRIAL_SECONDS = 30

/** Watched for more than 80 % of its length. */
export const isMostlyWatched = (seconds: number, duration: number) => duration > 0 && seconds > 0.8 * duration

/** 0 to 100, not rounded. */
export const percentageOf = (seconds: number, duration: number) => 100 * Math.min(1, fractionOf(seconds, duration))
