import { createStackNavigator, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack'
import { type RouteName, type RouteRow, routeTable } from '@/core/navigation'
import { setMoving } from '@/core/navigation/whenIdle'
import { pauseTouches } from '@/core/ports/touchPause'
import { colors } from '@/core/style/colors'
import { os } from '@/platform/os'
import { ScreenGuard } from './ScreenGuard'
import { screens } from './screens'

const Stack = createStackNavigator()

const lasting = (duration: number) => ({ animation: 'timing', config: { duration } }) as const

function optionsOf({ header, backGesture = 'ios', modal, timing }: RouteRow): StackNavigationOptions {
  return {
    // Must be explicit, or browsers get no transition.
    animation: 'default',
    ...(modal ? TransitionPresets.ModalPresentationIOS : TransitionPresets.SlideFromRightIOS),
    ...(modal && { presentation: 'modal' }),
    ...(timing && { transitionSpec: { open: lasting(timing.open), close: lasting(timing.close) } }),
    // Limit the card to the window height: in a browser it would grow with its content and lists wouldn't scroll.
    cardStyle: { flex: 1, backgroundColor: colors.white },
    headerShown: header !== undefined,
    title: header,
    // Otherwise iOS shows the previous route's name beside the arrow.
    headerBackTitle: '返回',
    gestureEnabled: backGesture === os,
  }
}

export function Navigator({ initialRouteName }: { initialRouteName: RouteName }) {
  return (
    <Stack.Navigator
      initialRouteName={initialRouteName}
      screenListeners={({ route }) => ({
        // Not until the finger rests: it may be going back screen by screen, or scrolling.
        focus: () => pauseTouches('moment'),
        transitionStart: () => setMoving(route.key, true),
        transitionEnd: () => setMoving(route.key, false),
      })}
      screenLayout={({ children }) => <ScreenGuard>{children}</ScreenGuard>}
    >
      {routeTable.map((row) => (
        <Stack.Screen key={row.name} name={row.name} component={screens[row.name]} options={optionsOf(row)} />
      ))}
    </Stack.Navigator>
  )
}
