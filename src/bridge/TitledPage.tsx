import type { ReactNode } from 'react'
import { Screen } from '@/components/ui/layout/Screen'
import { sheet } from '@/core/style/sheet'
import { HostedPageView } from './HostedPageView'
import { PageHeader } from './PageHeader'
import type { usePage } from './usePage'

type Props = { title: string; onBack: () => void; page: ReturnType<typeof usePage>; children?: ReactNode }

/** A screen with a titled header and a hosted page. `children` render between the two. */
export function TitledPage({ title, onBack, page, children }: Props) {
  return (
    <Screen>
      <PageHeader title={title} onBack={onBack} />
      <HostedPageView page={page} above={children} failure="出了一点问题" style={s.page} />
    </Screen>
  )
}

const s = sheet({ page: { backgroundColor: '#f5f5f5' } })
