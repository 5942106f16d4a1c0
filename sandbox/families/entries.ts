import type { RouteName } from '../../src/core/navigation/routes'
import { emoji } from '../emoji'
import type { Call, Family } from '../family'

/** `icon` names a file of the emoji set. */
type Entry = { name: string; hint: string; icon: string; route: RouteName; params?: object }

/** Screens that only a server or a hosted page leads to. The page "今天学什么" lists them. */
const groups: Record<string, (call: Call) => Entry[]> = {
  练一练: () => [],
  看视频: () => [],
  同步学: () => [],
  好课程: () => [],
  赚星星: () => [],
  给家长: () => [],
}

export const entryFamily: Family = {
  'GET learn/entries': (call) => ({
    groups: Object.entries(groups)
      .map(([title, entriesOf]) => ({
        title,
        entries: entriesOf(call).map((entry) => ({ params: {}, ...entry, icon: emoji(`${entry.icon}.webp`) })),
      }))
      .filter(({ entries }) => entries.length > 0),
  }),
}
