import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { AppRegistry, FlatList, Text } from 'react-native'
import { Row, rows } from './Row'

const Stack = createStackNavigator()

const Home = () => <Text>Nothing but a navigator</Text>
const List = () => <FlatList data={rows} renderItem={({ item }) => <Row number={item} />} />

const BareApp = () => (
  <NavigationContainer>
    <Stack.Navigator initialRouteName={location.hash.slice(1) || 'home'}>
      <Stack.Screen name="home" component={Home} />
      <Stack.Screen name="list" component={List} />
    </Stack.Navigator>
  </NavigationContainer>
)

AppRegistry.registerComponent('bare', () => BareApp)
AppRegistry.runApplication('bare', { rootTag: document.getElementById('root') })
