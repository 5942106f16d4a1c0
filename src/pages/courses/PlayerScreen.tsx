import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Screen } from '@/components/ui/layout/Screen'
import type { RequestState } from '@/core/api/useRequest'
import { CatalogueState } from './CatalogueState'
import type { Lesson } from './catalogue'

type Props = { request: RequestState<{ lessons: Lesson[] }>; overlay?: ReactNode; children: ReactNode }

/** The frame of a course page that begins with the embedded player, under a black status bar. */
export function PlayerScreen({ request, overlay, children }: Props) {
  const { top } = useScreenInsets()
  const hasLessons = Boolean(request.data?.lessons.length)
  return (
    <Screen
      barStyle="light-content"
      // The player brings its own back arrow.
      header={hasLessons ? undefined : {}}
      backdrop={<View style={[s.statusBar, { height: top }]} />}
      overlay={overlay}
    >
      <CatalogueState request={request}>{children}</CatalogueState>
    </Screen>
  )
}

const s = StyleSheet.create({ statusBar: { backgroundColor: '#000000' } })
