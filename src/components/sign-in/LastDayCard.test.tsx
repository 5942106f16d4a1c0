/*
 * Checks that the seventh day frames the chosen gift while it waits to be claimed and drops the
 * frame once claimed. It compares the styles of the two gifts instead of naming a particular frame
 * style.
 */
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { LastDayCard } from './LastDayCard'
import { cycleOf, NEWCOMER_CYCLE } from './rules'

test.each([
  ['waiting', 0, true],
  // After a lost response, another gift may have been granted.
  ['claimed', 1, false],
])('the chosen gift of a %s seventh day', (_, receive_type, isFramed) => {
  // A gift's id equals its position, so `chosen={1}` means the second one, "铅笔".
  const reward_info = ['三角尺', '铅笔'].map((name, id) => ({ id, name, icon: '', count: 1 }))
  const reward_list = [1, 2, 3, 4, 5, 6, 7].map((days) => ({ id: days, days, receive_type, reward_info }))
  const cycle = cycleOf({ sign_type: NEWCOMER_CYCLE, record_days: 7, reward_list })
  let card: ReactTestRenderer | undefined
  act(() => {
    card = create(<LastDayCard cycle={cycle} chosen={1} isBusy={false} onChoose={() => {}} onClaim={() => {}} />)
  })
  // Absent styles are filtered out and the rest compared as text, since equal style objects need
  // not be identical.
  const [other, chosen] = reward_info.map(({ name }) =>
    JSON.stringify(card?.root.findAllByProps({ 'aria-label': name })[0]?.props.style.filter(Boolean)),
  )
  expect(chosen !== other).toBe(isFramed)
})
