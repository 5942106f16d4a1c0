import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import { Provider } from 'react-redux'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { navigationRef, type RouteName, routeTable } from '@/core/navigation'
import { store } from '@/core/store'
import { SafeArea } from '@/platform/safeArea'

const Stack = createStackNavigator()
const Empty = () => null
let app: ReactTestRenderer | undefined

/** Renders a navigator with these routes open, bottom first. Routes that aren't in `pages` render empty. */
export function openScreens(names: RouteName[], pages: Partial<Record<RouteName, ComponentType>> = {}) {
  act(() => app?.unmount())
  act(() => {
    app = create(
      <Provider store={store}>
        <SafeArea>
          <NavigationContainer ref={navigationRef} initialState={{ routes: names.map((name) => ({ name })) }}>
            <Stack.Navigator screenOptions={{ animation: 'none', headerShown: false }}>
              {routeTable.map(({ name }) => (
                <Stack.Screen key={name} name={name} component={pages[name] ?? Empty} />
              ))}
            </Stack.Navigator>
          </NavigationContainer>
        </SafeArea>
      </Provider>,
    )
  })
  return app as ReactTestRenderer
}

/** The screen on top: its name, and its params without those that are for analytics alone. */
export function topScreen() {
  const { name, params } = navigationRef.getCurrentRoute() ?? {}
  const { sensorsdataparams, ...own } = { ...params } as Record<string, unknown>
  return [name, own]
}
