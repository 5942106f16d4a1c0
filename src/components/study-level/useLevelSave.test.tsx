/*
 * Checks the order of saving and withdrawing: older answers still waiting to be sent may go only
 * after the server has accepted the newer level, or a failed save would lose both.
 */
import { PillButton } from '@/components/ui/controls/PillButton'
import { withdraw } from '@/core/actions/outbox'
import { userApi } from '@/core/api'
import { draw, pass, press } from '@/testing/onScreen'
import { useLevelSave } from './useLevelSave'

jest.mock('@/core/actions/outbox')
jest.mock('@/core/user/userLoader', () => ({ refreshAccount: async () => true }))

function Picker() {
  const { run } = useLevelSave(() => {})
  return <PillButton text="确定" onPress={() => run({ publisher: 1, term: 7, role: 0 })} />
}

test('the questionnaire’s waiting answers are withdrawn once a newer choice is saved, and not before', async () => {
  jest.useFakeTimers()
  // The first save is refused, which must leave the waiting answers alone.
  const save = jest.spyOn(userApi, 'updateStudyInfo').mockRejectedValue({ status: 400, config: {} })
  await draw(<Picker />)
  await press('确定')
  await pass(10)
  expect(save).toHaveBeenCalledTimes(1)
  expect(withdraw).not.toHaveBeenCalled()

  // The same picker saves again, this time with success.
  save.mockResolvedValue(undefined as never)
  await press('确定')
  await pass(10)
  expect(withdraw).toHaveBeenCalledWith('studyLevel')
})
