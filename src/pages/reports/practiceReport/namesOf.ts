/*
 * Picks the analytics names for a practice report by its practice type.
 */
import type { PractiseReportParams } from '@/core/navigation'
import { practiseTypeOf } from './rules'

export type NumberedEvent = [id: string, label: string]

/** Analytics names for each practice type's report and its controls. */
const check = {
  page: '课后检测结算页',
  pressed: '巩固结算页',
  header: '同步训练结算页',
  practice: '同步练',
  stay: ['4200', '同步结算停留'] as NumberedEvent,
  look: ['4201', '查看题目'] as NumberedEvent,
}
/**
 * Typed as `typeof check`, so a name added to one set must be added to the other.
 */
const expansion: typeof check = {
  page: '思维进阶结算页',
  pressed: '思维进阶结算页',
  header: '拓展训练结算页',
  practice: '拓展练',
  stay: ['5100', '拓展结算停留'],
  look: ['5101', '查看题目'],
}

/**
 * Type 0 gets `check`, as does a missing or non-numeric type.
 */
export const namesOf = (params: PractiseReportParams) => (practiseTypeOf(params) ? expansion : check)
