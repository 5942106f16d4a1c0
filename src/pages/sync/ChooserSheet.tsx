import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { BottomSheet, SHEET_MARGIN } from '@/components/ui/dialogs/BottomSheet'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = {
  title: string
  /** The free band at the bottom, in design units. */
  bottomSpace: number
  close: () => void
  children: ReactNode
}

/** A bottom sheet of tiles. It is mounted only while it is shown. */
export function ChooserSheet({ title, bottomSpace, close, children }: Props) {
  const { bottom } = useScreenInsets()
  return (
    <BottomSheet isVisible title={title} onClose={close} style={{ paddingBottom: bottom + scaleSize(bottomSpace) }}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.tiles}>
        {children}
      </ScrollView>
    </BottomSheet>
  )
}

const s = sheet({
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 20,
    paddingHorizontal: SHEET_MARGIN,
    paddingBottom: 12,
  },
})
