/*
 * Lays out a screen that shows how each question of a test was answered. The caller's request
 * state is used twice: its score sets the stars in the user's card, and `LoadState` takes the same
 * state and hands the loaded report to `children`. The user's card doesn't wait for the report, so
 * the name and label are there from the start.
 */
import type { ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { Avatar } from '@/components/ui/Avatar'
import { LoadState } from '@/components/ui/layout/LoadState'
import { StarRow } from '@/components/ui/StarRow'
import type { RequestState } from '@/core/api/useRequest'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { ReportScreen, reportBody } from '../ReportScreen'
import { SheetStars } from './rules'

/**
 * `children` is a function, since there is no report to draw until the request has succeeded.
 */
type Props<Report> = {
  title: string
  label: string
  request: RequestState<Report>
  children: (report: Report) => ReactNode
}

/** The user's card with the stars of a test, over the card with its questions. */
export function AnswerSheet<Report extends { score: number }>({ title, label, request, children }: Props<Report>) {
  const { user_nickname, wx_nickname } = useAppSelector(selectUserInfo)
  // No stars are lit until the report is there. A loaded score lights at least one, so 59 gives 2
  // and 0 still gives 1.
  const stars = request.data ? SheetStars(request.data.score) : 0
  return (
    <ReportScreen header={{ title, isCenter: true }}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={reportBody}>
        <View style={s.user}>
          <Avatar size={hd(140, 200)} />
          <Text numberOfLines={1} style={s.name}>
            {user_nickname || wx_nickname}
          </Text>
          <Text style={s.label}>{label}</Text>
          <StarRow count={stars} size={hd(48, 64)} lit="#F9DF5B" unlit="#8797EA" />
        </View>
        <LoadState request={request} tone="dark">
          {children}
        </LoadState>
      </ScrollView>
    </ReportScreen>
  )
}

/**
 * The label's `borderRadius` of 26 is half its `lineHeight` of 52, which makes it a pill;
 * `overflow` clips the background to that shape.
 */
const s = sheet({
  user: { alignItems: 'center', gap: 16, paddingTop: 16, paddingBottom: hd(48, 80), paddingHorizontal: 48 },
  name: { fontSize: 38, fontWeight: 'bold', color: colors.white },
  label: {
    paddingHorizontal: 28,
    borderRadius: 26,
    overflow: 'hidden',
    fontSize: 28,
    lineHeight: 52,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: 'rgba(27, 24, 59, 0.35)',
  },
})
