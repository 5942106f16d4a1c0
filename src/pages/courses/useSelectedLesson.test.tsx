/*
 * Renders the hook in a bare component and feeds it one set of arguments after another, reading
 * back the index it settles on.
 */
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { emptyLesson } from './catalogue'
import { useSelectedLesson } from './useSelectedLesson'

test('another day selects its lesson once its own list has arrived; a reload keeps the selection', () => {
  let selected: ReturnType<typeof useSelectedLesson> | undefined
  const Page = ({ given }: { given: Parameters<typeof useSelectedLesson> }) => {
    selected = useSelectedLesson(...given)
    return null
  }
  let page: ReactTestRenderer | undefined
  const indexAfter = (...given: Parameters<typeof useSelectedLesson>) => {
    act(() => {
      if (page) page.update(<Page given={given} />)
      else page = create(<Page given={given} />)
    })
    return selected?.index
  }
  // Builds a new array on each call, since the hook tells a reload by the list's identity and not
  // by its contents.
  const newList = () => [emptyLesson, emptyLesson, emptyLesson]

  expect(indexAfter([], 0, 'Mon')).toBe(0)
  expect(indexAfter(newList(), 1, 'Mon')).toBe(1)
  act(() => selected?.select(2))
  const monday = newList()
  expect(indexAfter(monday, 1, 'Mon')).toBe(2)
  // Tuesday with Monday's list keeps 2; only the new list below takes the first index, 0.
  expect(indexAfter(monday, 0, 'Tue')).toBe(2)
  expect(indexAfter(newList(), 0, 'Tue')).toBe(0)
})
