/*
 * Sets up the shared notebook for the new bank of wrong answers: its tabs, status codes, requests
 * and the tab remembered between visits. The page itself only adds the statistics, refetched on
 * each focus.
 */
import { getNewMonthList, getNewStatistics, getWrongList } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { loadOr, storage } from '@/core/storage'
import { listOf } from '@/core/utils/safe'
import { type Bank, Notebook } from './notebook/Notebook'
import { newBankRow } from './notebook/rules'

const KEY = 'questionStatus'
/**
 * Storage codes, not those in `codes` below: conquered is 2 here but 0 there.
 */
const STORED = { leftOver: 1, conquered: 2, all: 3 }

const newBank: Bank = {
  tabs: ['leftOver', 'conquered', 'all'],
  codes: { leftOver: 1, conquered: 0 },
  initial: 'leftOver',
  save: (status) => storage.save({ key: KEY, data: STORED[status], expires: null }),
  restore: async () => {
    // A value that is neither 3 nor 2 opens the leftover tab, as does a missing one.
    const stored = await loadOr(KEY, STORED.leftOver)
    return stored === STORED.all ? 'all' : stored === STORED.conquered ? 'conquered' : 'leftOver'
  },
  list: getWrongList,
  loadRows: async (query) => listOf((await getWrongList(query)).wrong_list).map(newBankRow),
  loadMonths: getNewMonthList,
}

/** Nothing to do: this notebook reloads on every focus. @public */
export const updateWrongNote = () => {}

export default function NewWrongNotePage() {
  const statistics = useRequest([getNewStatistics], () => getNewStatistics(), { onFocus: true })
  return <Notebook bank={newBank} statistics={statistics} />
}
