import { render, screen } from '@testing-library/react-native/pure'
import { Text } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'
import { SafeArea } from './safeArea'

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context'))

test('an app that the system starts before it has a window draws itself', () => {
  expect(initialWindowMetrics).toBeNull()
  render(
    <SafeArea>
      <Text>Tavrin</Text>
    </SafeArea>,
  )
  expect(screen.getByText('Tavrin')).toBeTruthy()
})
