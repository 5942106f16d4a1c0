import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { isOwnHost } from '@/bridge/ownHost'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import type { WrongRankRow } from '@/core/api'
import { webV2ViewBaseURLList } from '@/core/api/http'
import { rankListLoaded } from '@/core/ports/lists'
import { secretValues } from '@/core/session/secrets'
import { selectSiteEnv, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { WebView } from '@/platform/webView'
import { wrong_item_width, wrong_list_left } from '../rules'

type Props = {
  list: WrongRankRow[]
  /** Turning true makes the page initialise itself again. */
  update: boolean
  onFail?: () => void
  style?: StyleProp<ViewStyle>
}

/** The hosted page that draws the ranking's cards, in a web view as wide as all of them. */
export function WrongRankListView({ list, update, onFail, style }: Props) {
  const { user, version, phone } = useVisitor()
  const env = useAppSelector(selectSiteEnv)
  // Fixed at mount: a token refresh must not reload the page.
  const [address] = useState(() => {
    const [userId, token] = [user.user_id, secretValues.token ?? ''].map(encodeURIComponent)
    return `${webV2ViewBaseURLList[env]}/wrongRankList?userId=${userId}&token=${token}`
  })
  const { view, viewProps, isCovered, hasFailed, attempt } = usePage({
    host: 'wrongRankList',
    address,
    globals: version,
    personal: { ...phone, __userId__: user.user_id, __dataList__: JSON.stringify(list) },
    reportsContent: true,
    on: { loaded: () => rankListLoaded() },
    onFail,
    onBackKey: () => false,
    view: { scrollEnabled: false },
  })

  useEffect(() => {
    if (update) view.current?.run('window.init();')
  }, [update, view])

  const box = { width: wrong_item_width * list.length + wrong_list_left, height: 290, backgroundColor: colors.white }
  return (
    // The native web view fills its parent by flex, so the size goes on a box around it.
    <View style={[box, style]}>
      {!hasFailed && (
        <WebView
          key={attempt}
          ref={view}
          {...viewProps}
          onMessage={(text, from) => isOwnHost(from) && viewProps.onMessage(text, from)}
          style={s.page}
        />
      )}
      {isCovered && <View style={[StyleSheet.absoluteFill, s.cover]} />}
    </View>
  )
}

const s = StyleSheet.create({ page: { flex: 1 }, cover: { backgroundColor: colors.white } })
