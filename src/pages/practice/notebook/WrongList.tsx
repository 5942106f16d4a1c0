import { useEffect, useState } from 'react'
import { FlatList, RefreshControl, Text, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ServerImage } from '@/components/ui/ServerImage'
import type { Endpoint } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { os } from '@/platform/os'
import { type FooterState, WrongNoteLoadingFooter, WrongNoteRefreshHeader } from './listEnds'
import type { Row } from './rules'
import { useEdgePull } from './useEdgePull'
import { ROW_HEIGHT, WrongQuestionRow } from './WrongQuestionRow'

type Props = {
  firstPage: Row[]
  /** The endpoint of `loadPage`. */
  list: Endpoint
  loadPage: (index: number) => Promise<Row[]>
  /** Whether the further pages reload when the user comes back. */
  onFocus: boolean
  isUp: boolean
  onFold: () => void
}

const NOTICE_MS = 500

/** The rows of one choice of filters. Give it a new key for another choice: that drops the pages still under way. */
export function WrongList({ firstPage, list, loadPage, onFocus, isUp, onFold }: Props) {
  const [pages, setPages] = useState<Row[][]>([])
  const [isLoading, run] = useOneAtATime()
  const [notice, setNotice] = useBriefly<'abandoned' | 'loaded'>(NOTICE_MS)
  const hasEnded = firstPage.length === 0 || pages.at(-1)?.length === 0

  const reloadPages = async () => {
    const rows: Row[][] = []
    for (const index of pages.keys()) rows.push(await loadPage(index + 1))
    return rows
  }
  // The further pages reload in their places, so that the list doesn't move.
  const reloaded = useRequest([list], reloadPages, { onFocus }).data
  useEffect(() => {
    if (reloaded) setPages((before) => [...reloaded, ...before.slice(reloaded.length)])
  }, [reloaded])

  const append = (rows: Row[]) => {
    setPages((before) => [...before, rows])
    setNotice('loaded')
  }
  // A page that fails is not counted, so it is the next one asked for.
  const loadMore = () => hasEnded || run(() => loadPage(pages.length + 1).then(append, () => {}))

  const { pull, isPastBottom, touchProps, listProps } = useEdgePull({
    isEnabled: isUp,
    onPullDown: onFold,
    onPullUp: (isFarEnough) => (isFarEnough ? loadMore() : setNotice('abandoned')),
    onReachBottom: loadMore,
  })
  const idleState: FooterState = isPastBottom ? 'pulled' : (notice ?? 'waiting')
  const state = hasEnded ? 'ended' : isLoading ? 'loading' : idleState

  return (
    <View style={s.frame} {...touchProps}>
      <WrongNoteRefreshHeader pull={pull} />
      <FlatList
        {...listProps}
        data={[...firstPage, ...pages.flat()]}
        renderItem={({ item, index }) => <WrongQuestionRow row={item} position={index + 1} />}
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
        // The default keeps ten screens of rows on either side, and renders them while the user scrolls.
        windowSize={5}
        scrollEnabled={isUp}
        scrollEventThrottle={50}
        showsVerticalScrollIndicator={false}
        // Android cancels the touch once its list scrolls, so there the system's own control reports the pull.
        refreshControl={
          os === 'android' ? <RefreshControl enabled={isUp} refreshing={false} onRefresh={onFold} /> : undefined
        }
        ListEmptyComponent={Empty}
        ListFooterComponent={
          firstPage.length > 0 ? <WrongNoteLoadingFooter pull={pull} state={state} onPress={loadMore} /> : undefined
        }
      />
    </View>
  )
}

const Empty = () => (
  <View style={s.empty}>
    <ServerImage source={`${settings.resourceOrigin}/app/defaultEmpty.png`} contentFit="fill" style={s.picture} />
    <Text style={s.emptyText}>空空如也哦</Text>
  </View>
)

const s = sheet({
  frame: { flex: 1 },
  empty: { alignItems: 'center' },
  picture: { width: hd(376, 600), height: hd(310, 480) },
  emptyText: { fontSize: 28, color: colors.textSecondary },
})
