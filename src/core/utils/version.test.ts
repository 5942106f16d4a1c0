import { isOlder } from './version'

test.each([
  ['7.8.1', '7.8.2', true],
  ['7.8.2', '7.8.1', false],
  ['7.8.1', '7.8.1', false],
  ['7.9', '7.10', true],
  ['1.1.9', '1.2', true],
  ['1.2', '1.1.9', false],
  ['7.8', '7.8.0', false],
  ['7.8', '7.8.0.1', true],
  ['7.9999.0', '8', true],
])('%s is older than %s: %s', (version, than, older) => {
  expect(isOlder(version, than)).toBe(older)
})
