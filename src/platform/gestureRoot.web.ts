// Gestures need no root view in a browser, so the first screen doesn't have to evaluate the gesture library.
export { View as GestureRoot } from 'react-native'
