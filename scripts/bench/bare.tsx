// The benchmark's baseline: the same toolkit and navigator, with a text, a virtual list and an empty screen.
import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native'
import { createStackNavigator, TransitionPresets } from '@react-navigation/stack'
import { AppRegistry, FlatList, Text } from 'react-native'

const Stack = createStackNavigator()
/**
 * Lets the functions on `window.phone` navigate from outside the React tree.
 */
const navigation = createNavigationContainerRef()
const rows = Array.from({ length: 500 }, (_, index) => index + 1)

/**
 * The start benchmark waits for exactly this text, so both must change together.
 */
const Home = () => <Text>Nothing but a navigator</Text>
/**
 * The text is needed: `openScreen` counts a card without text, iframe or video as not drawn yet.
 */
const Empty = () => <Text>Empty</Text>
const List = () => <FlatList data={rows} renderItem={({ item }) => <Text style={{ padding: 24 }}>Story {item}</Text>} />

/**
 * The address's hash picks the first screen: `bare.html#list` starts on the list, and without a
 * hash it is the home.
 */
const BareApp = () => (
  <NavigationContainer ref={navigation}>
    <Stack.Navigator
      initialRouteName={location.hash.slice(1) || 'home'}
      screenOptions={{
        ...TransitionPresets.SlideFromRightIOS,
        animation: 'default',
        headerShown: false,
        cardStyle: { flex: 1 },
      }}
    >
      <Stack.Screen name="home" component={Home} />
      <Stack.Screen name="empty" component={Empty} />
      <Stack.Screen name="list" component={List} />
    </Stack.Navigator>
  </NavigationContainer>
)

const open = (name: string) => navigation.dispatch(StackActions.push(name))
// `openScreen` and `closeScreens` of the bench call these two names on the app's page as well, so
// one set of helpers drives both.
Object.assign(window, { phone: { open, closeScreens: () => navigation.dispatch(StackActions.popToTop()) } })

AppRegistry.registerComponent('bare', () => BareApp)
AppRegistry.runApplication('bare', { rootTag: document.getElementById('root') })
