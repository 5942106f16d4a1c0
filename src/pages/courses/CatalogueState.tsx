/*
 * Wraps a catalogue request in LoadState. A result without lessons counts as empty, and the
 * children reach LoadState through a function instead of as ready content.
 */
import type { ReactNode } from 'react'
import { LoadState } from '@/components/ui/layout/LoadState'
import type { RequestState } from '@/core/api/useRequest'
import type { Lesson } from './catalogue'

type Props = { request: RequestState<{ lessons: Lesson[] }>; children: ReactNode }

/** Shows its children once the catalogue has brought lessons. */
export const CatalogueState = ({ request, children }: Props) => (
  <LoadState request={request} empty="课程正在准备中" isEmpty={({ lessons }) => lessons.length === 0}>
    {() => children}
  </LoadState>
)
