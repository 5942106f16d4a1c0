import { Text, View } from 'react-native'

// Load the native version explicitly: the web one is empty.
require('./fontScaling.ts')

test('texts ignore the font size of the system unless they say otherwise', () => {
  const scaling = ({ props }: { props: { allowFontScaling?: boolean } }) => props.allowFontScaling
  expect([<Text key="1">a</Text>, <Text key="2" allowFontScaling />, <View key="3" />].map(scaling)).toEqual([
    false,
    true,
    undefined,
  ])
})
