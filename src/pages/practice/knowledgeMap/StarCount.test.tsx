import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { StarCount } from './StarCount'

test.each([0, 3, 5])('with %i of five stars lit no SVG path is empty, which would crash iOS', (count) => {
  let screen: ReactTestRenderer | undefined
  act(() => {
    screen = create(<StarCount count={count} />)
  })
  const lines = screen?.root.findAll(({ type }) => type === 'path').map(({ props }) => props.d)
  expect(lines?.join('').match(/M/g)).toHaveLength(5)
  expect(lines).not.toContain('')
})
