import type { PickerItem, RenderListProps } from '@quidone/react-native-wheel-picker'
import type { ReactElement } from 'react'

type WheelList = <Item extends PickerItem<unknown>>(props: RenderListProps<Item>) => ReactElement

/** The list below a picker's wheel: on phones the wheel brings its own. */
export const wheelList: WheelList | undefined = undefined
