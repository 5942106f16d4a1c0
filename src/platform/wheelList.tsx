import type { PickerItem, RenderListProps } from '@quidone/react-native-wheel-picker'
import type { ReactElement } from 'react'

type WheelList = <Item extends PickerItem<unknown>>(props: RenderListProps<Item>) => ReactElement

/** Custom list renderer for the wheel picker. Phones use the picker's default. */
export const wheelList: WheelList | undefined = undefined
