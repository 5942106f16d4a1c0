/*
 * Opens the `olderSyncClass` page through the shared navigation ref.
 */
import { navigationRef } from '@/core/navigation'
import { Buttons } from './Buttons'

export const OlderSyncClass = () => (
  <Buttons names={['打开单元列表']} onPress={() => navigationRef.navigate('olderSyncClass')} />
)
