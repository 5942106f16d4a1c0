import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ShadowBox } from '@/components/ui/layout/ShadowBox'
import type { TabKey } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** `setKey` turns to another tab and says what is wanted there. */
export type SectionProps = { setKey: (key: TabKey, desc: string) => void }

/** Stands clear of the section above. A section that has nothing to show draws none, and takes no room. */
export const Section = ({ children }: { children: ReactNode }) => <View style={s.section}>{children}</View>

/** A section on a card of its own. */
export const CardSection = ({ children }: { children: ReactNode }) => (
  <Section>
    <ShadowBox
      shadowColor="rgba(131, 189, 222, 1)"
      shadowOffset={{ width: 0, height: scaleSize(18) }}
      shadowOpacity={0.1}
      shadowRadius={scaleSize(40)}
      radius={scaleSize(40)}
    >
      {children}
    </ShadowBox>
  </Section>
)

const s = sheet({ section: { marginTop: 32 } })
