import { Image } from 'expo-image'
import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import { openScreens } from '@/testing/openScreens'
import { GuideText } from './GuideText'

test('the teacher’s words stand until their picture has loaded', () => {
  const Home = () => <GuideText textImg="a.png" text="你好" style={{}} />
  const app = openScreens(['index'], { index: Home })
  expect(app.root.findByType(Text).props.children).toBe('你好')
  act(() => app.root.findByType(Image).props.onLoad())
  expect(app.root.findAllByType(Text)).toHaveLength(0)
})
