import { useBackHandler } from '@/components/hooks/systemBars'
import { back, replaceTop, useIsOnTop, type WebContentVideoParams } from '@/core/navigation'

/** Puts a hosted page in the report's place. The second of two quick taps does nothing. */
export function useReplaceByQuestions() {
  const isOnTop = useIsOnTop()
  return (params: WebContentVideoParams) => {
    if (isOnTop()) replaceTop(1, 'webContentVideo', params)
  }
}

/**
 * The back arrow of a practice result. After a testing point's practice it and Android's back key lead to the part on
 * `route`; otherwise the arrow goes back and the key does nothing.
 */
export function useResultBack(
  { isTestingPoint, name_id = '' }: { isTestingPoint?: string; name_id?: string | number },
  route: 'syncClass' | 'syncClassInfo',
) {
  const isOnTop = useIsOnTop()
  const returnsToPart = isTestingPoint === 'true'
  const leave = () => {
    if (!isOnTop()) return
    if (returnsToPart) replaceTop(1, route, { part_id: name_id })
    else back()
  }
  useBackHandler(() => {
    if (returnsToPart) leave()
    return true
  })
  return leave
}
