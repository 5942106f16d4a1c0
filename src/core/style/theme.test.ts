import { themeList } from './theme'

test('both themes have the same 44 tokens', () => {
  const tokens = Object.keys(themeList.lightTheme)
  expect(tokens).toHaveLength(44)
  expect(Object.keys(themeList.darkTheme)).toEqual(tokens)
})
