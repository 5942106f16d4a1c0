import { type ReactNode, useState } from 'react'
import { Text, View } from 'react-native'
import { useBackHandler } from '@/components/hooks/systemBars'
import { BottomPickerSheet } from '@/components/ui/dialogs/BottomPickerSheet'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { LoadRow, Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import type { WrongStatistics } from '@/core/api'
import type { Endpoint, Loadable } from '@/core/api/cache'
import { type RequestState, useRequest } from '@/core/api/useRequest'
import { back } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { DraggableSheet } from './DraggableSheet'
import { FilterRow } from './FilterRow'
import { OVERVIEW_HEIGHT, Overview } from './Overview'
import { monthOptions, type Row, type Status } from './rules'
import { type StatusMemory, useFilters } from './useFilters'
import { useNotebookTheme } from './useNotebookTheme'
import { WrongList } from './WrongList'

/** What differs between the notebooks of the two question banks. */
export type Bank = StatusMemory & {
  tabs: Status[]
  codes: Partial<Record<Status, number>>
  /** The endpoint of `loadRows`. */
  list: Endpoint
  loadRows: (query: { date_month?: string; page_index: number; q_status?: number }) => Promise<Row[]>
  loadMonths: Loadable<{ month_list: string[] }, []>
}

type Props = {
  bank: Bank
  statistics: RequestState<WrongStatistics>
  /** The cached first page. Shown until a filter is chosen. */
  cachedRows?: RequestState<Row[]>
  children?: ReactNode
}

export function Notebook({ bank, statistics, cachedRows, children }: Props) {
  const theme = useNotebookTheme()
  const [isUp, setIsUp] = useState(false)
  const [isPicking, setIsPicking] = useState(false)
  const [{ status, month, monthText, cause, turn }, choose] = useFilters(bank)

  const loadPage = (page_index: number) =>
    bank.loadRows({ date_month: month || undefined, page_index, q_status: bank.codes[status] })
  const cached = cause === 'focus' ? cachedRows : undefined
  // The older bank's list, which is cached, is refetched when a mistake has been conquered.
  const onFocus = !cachedRows
  const chosen = useRequest([bank.list, turn], () => loadPage(0), { enabled: !cached, onFocus })
  const firstPage = cached ?? chosen
  const months = monthOptions(
    useRequest([bank.loadMonths], () => bank.loadMonths(), { onFocus: true }).data?.month_list,
  )
  const isFirstLoad = ({ data, isFetching }: RequestState<unknown>) => data === undefined && isFetching
  const isLoading = cachedRows
    ? isFirstLoad(cachedRows) || isFirstLoad(statistics)
    : isFirstLoad(chosen) && cause !== 'press'

  const leave = () => (isUp ? setIsUp(false) : back())
  useBackHandler(() => {
    leave()
    return true
  })

  const showAllOf = (next: Status) => {
    choose({ status: next, month: '', monthText: '选择日期' })
    setIsUp(true)
  }
  const pickMonth = (option?: (typeof months)[number]) => {
    setIsPicking(false)
    choose({ month: option?.value ?? '', monthText: option?.label ?? '选择时间', cause: 'picker' })
  }

  return (
    <Screen
      header={{ title: '错题本', isCenter: true, handleBack: leave }}
      backdrop={<Backdrop background={theme.valueWrongBg1} />}
      style={{ backgroundColor: theme.valueWrongBg2 }}
    >
      {isLoading ? (
        <Spinner />
      ) : (
        <DraggableSheet travel={OVERVIEW_HEIGHT} isUp={isUp} onRaise={() => setIsUp(true)}>
          <Overview statistics={statistics} isHidden={isUp} onChoose={showAllOf} />
          <View style={s.panel}>
            <FilterRow
              monthText={monthText}
              tabs={bank.tabs}
              status={status}
              onMonthPress={() => setIsPicking(true)}
              onStatus={(next) => choose({ status: next })}
            />
            {firstPage.data ? (
              <WrongList
                key={turn}
                firstPage={firstPage.data}
                list={bank.list}
                loadPage={loadPage}
                onFocus={onFocus}
                isUp={isUp}
                onFold={() => setIsUp(false)}
              />
            ) : (
              <View style={s.waiting}>
                <LoadRow isLoading={firstPage.isFetching} onRetry={firstPage.reload} />
                {firstPage.isFetching && <Text style={s.waitingText}>加载中...</Text>}
              </View>
            )}
          </View>
        </DraggableSheet>
      )}
      <BottomPickerSheet
        show={isPicking}
        data={months}
        value={month}
        onConfirm={(value) => pickMonth(months.find((option) => option.value === value) ?? months[0])}
        onAllPress={() => pickMonth()}
        onCancel={() => setIsPicking(false)}
        onBackdropPress={() => setIsPicking(false)}
      />
      {children}
    </Screen>
  )
}

const s = sheet({
  panel: { flex: 1, borderTopLeftRadius: 32, borderTopRightRadius: 32, backgroundColor: colors.card },
  waiting: { alignItems: 'center', paddingTop: 80 },
  waitingText: { fontSize: 28, color: colors.textSecondary },
})
