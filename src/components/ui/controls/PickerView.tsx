import WheelPicker from '@quidone/react-native-wheel-picker'
import { type StyleProp, type TextStyle, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { wheelList } from '@/platform/wheelList'

export type Choice<Value> = { label: string; value: Value }

type Props<Value> = {
  cols?: number
  data: Choice<Value>[]
  /** The chosen value of each wheel. */
  value: Value[]
  onChange: (value: Value[]) => void
  itemStyle?: StyleProp<TextStyle>
}

export const PickerView = <Value,>({ cols = 1, data, value, onChange, itemStyle }: Props<Value>) => (
  <View style={s.wheels}>
    {Array.from({ length: cols }, (_, wheel) => (
      <WheelPicker
        key={wheel}
        data={data}
        value={value[wheel] as Value}
        // On iOS an empty wheel reports an undefined item.
        onValueChanged={({ item }) => item && onChange(value.map((old, index) => (index === wheel ? item.value : old)))}
        width="100%"
        itemHeight={ITEM}
        itemTextStyle={[s.item, itemStyle]}
        renderList={wheelList}
      />
    ))}
  </View>
)

const ITEM = scaleSize(78)

const s = sheet({
  wheels: { flexDirection: 'row' },
  item: { fontSize: 34, color: colors.text },
})
