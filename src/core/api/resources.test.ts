import { createHash } from 'node:crypto'
import { settings } from '@/core/settings'
import { urlEncode } from './resources'

const { resourceOrigin, resourceKey } = settings
const time = 1700000000000

test.each([
  ['an address', `${resourceOrigin}/video/凑十法.mp4`],
  ['an address with a query', `${resourceOrigin}/video/凑十法.mp4?from=list`],
  ['an address on another host', 'http://old.example:8080/video/凑十法.mp4'],
  ['a path', '/video/凑十法.mp4'],
])('%s is signed by its path', (_, url) => {
  const path = '/video/凑十法.mp4'
  const sign = createHash('md5').update(`${resourceKey}${path}${time}`).digest('hex')
  expect(urlEncode(url, time)).toBe(`${resourceOrigin}${path}?sign=${sign}&t=${time}`)
})
