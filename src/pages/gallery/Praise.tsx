/*
 * Shows one praise modal for a unit or a whole term.
 */
import { useState } from 'react'
import { AchieveModal } from '@/components/achieve-modal'
import { Buttons } from './Buttons'

export function Praise() {
  // Any name opens the modal; only '本学期' sets `isTerm`.
  const [shown, setShown] = useState('')
  return (
    <>
      <Buttons names={['本单元', '本学期']} onPress={setShown} />
      <AchieveModal show={shown !== ''} isTerm={shown === '本学期'} onBcakdropPress={() => setShown('')} />
    </>
  )
}
