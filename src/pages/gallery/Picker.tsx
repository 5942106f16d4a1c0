/*
 * Opens a bottom sheet of months and shows the confirmed one on the button.
 */
import { useState } from 'react'
import { BottomPickerSheet } from '@/components/ui/dialogs/BottomPickerSheet'
import { Buttons } from './Buttons'

/**
 * The fixed 0 before the number suits months 1 to 9 only; a tenth would read 010.
 */
const months = Array.from({ length: 9 }, (_, month) => ({
  label: `2021年0${month + 1}月`,
  value: `2021-0${month + 1}`,
}))

export function Picker() {
  const [isOpen, setIsOpen] = useState(false)
  const [month, setMonth] = useState('')
  const close = () => setIsOpen(false)
  const choose = (next: string | number) => {
    // An empty choice counts as the first month, '2021-01'.
    setMonth(String(next || months[0]?.value))
    close()
  }
  return (
    <>
      <Buttons names={[month || '日期选择']} onPress={() => setIsOpen(true)} />
      <BottomPickerSheet
        show={isOpen}
        data={months}
        value={month}
        onConfirm={choose}
        onCancel={close}
        onBackdropPress={close}
        onAllPress={() => {
          // With no month the button shows its prompt text again.
          setMonth('')
          close()
        }}
      />
    </>
  )
}
