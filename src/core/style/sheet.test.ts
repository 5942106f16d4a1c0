import { StyleSheet } from 'react-native'
import { scaleSize } from './scaling'
import { sheet } from './sheet'

test('lengths are scaled, wherever they stand; everything else stays as written', () => {
  const s = sheet({
    // A style may bear the name of a property.
    flex: {
      width: 600,
      marginTop: -20,
      paddingLeft: 0,
      height: '50%',
      flex: 1,
      opacity: 0.5,
      zIndex: 9,
      aspectRatio: 2,
    },
    title: {
      fontSize: 32,
      lineHeight: 44,
      fontWeight: 700,
      color: '#333',
      transform: [{ translateX: -8 }, { scale: 2 }, { rotate: '45deg' }],
      shadowOffset: { width: 0, height: 4 },
      shadowOpacity: 0.2,
    },
  })
  expect(StyleSheet.flatten(s.flex)).toEqual({
    width: scaleSize(600),
    marginTop: -scaleSize(20),
    paddingLeft: 0,
    height: '50%',
    flex: 1,
    opacity: 0.5,
    zIndex: 9,
    aspectRatio: 2,
  })
  expect(StyleSheet.flatten(s.title)).toEqual({
    fontSize: scaleSize(32),
    lineHeight: scaleSize(44),
    fontWeight: 700,
    color: '#333',
    transform: [{ translateX: -scaleSize(8) }, { scale: 2 }, { rotate: '45deg' }],
    shadowOffset: { width: 0, height: scaleSize(4) },
    shadowOpacity: 0.2,
  })
})
