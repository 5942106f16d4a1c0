/*
 * Maps each list on screen to the cached requests behind it, so that a screen that changes data
 * needn't know them. The endpoints are passed without parameters.
 */
import { getStatistics, getWrongHistory, knowledgeMapApi, mockTestApi, syncLearnApi } from '@/core/api'
import { refetch } from '@/core/api/cache'

/** Refetch a list that lies beneath other screens, after its data has changed. */
export const updateUnitList = () => refetch(knowledgeMapApi.getSemesterKnowledgeProgress)
/**
 * Includes both entries that `useTermTests` reads, which the final sprint shares, plus the
 * statistics.
 */
export const updateMockTest = () =>
  refetch(knowledgeMapApi.getAllUnitInfos, mockTestApi.getStatistics, mockTestApi.getHighestScores)
export const updateFinalSprint = () => refetch(knowledgeMapApi.getAllUnitInfos, mockTestApi.getHighestScores)
export const updateWrongNote = () => refetch(getStatistics, getWrongHistory)
export const updateLastZsd = () => refetch(knowledgeMapApi.getLatestPractice)
export const updateSyncLearnList = () => refetch(syncLearnApi.getSyncLearnList)
/**
 * The same function under a second name: a change to one changes both.
 */
export const updateOlderSyncClassList = updateSyncLearnList
/** @public */
export const updateSyncClassList = () => refetch(syncLearnApi.getUnits)
