import { selectDispatch } from '@/core/api/cache'
import { termProgress } from '@/core/learning/termProgress'
import { useBook } from '@/core/learning/useBook'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'

/** Refetches the cached textbook progress each time that the report comes on top. */
export function useProgressRefresh() {
  const book = useBook()
  useFocusedEffect(() => {
    selectDispatch(...termProgress(book))()
  }, [book.term, book.publisher])
}
