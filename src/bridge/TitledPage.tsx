import type { ReactNode } from 'react'
import { Screen } from '@/components/ui/layout/Screen'
import { sheet } from '@/core/style/sheet'
import { HostedPageView } from './HostedPageView'
import { PageHeader } from './PageHeader'
import type { usePage } from './usePage'

type Props = { title: string; onBack: () => void; page: ReturnType<typeof usePage>; children?: ReactNode }

/** A whole screen: a white status bar, a header with the title, what else the screen has, and the page. */
export function TitledPage({ title, onBack, page, children }: Props) {
  return (
    <Screen>
      <PageHeader title={title} onBack={onBack} />
      <HostedPageView page={page} above={children} failure="出了一点问题" style={s.page} />
    </Screen>
  )
}

const s = sheet({ page: { backgroundColor: '#f5f5f5' } })
