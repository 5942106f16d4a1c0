import { urlEncode } from '../src/core/api/resources'
import { lessonVideo } from './content/lessons'
import { scripts } from './content/lessons/scripts'
import { timelineOf } from './content/lessons/timeline'
import { serveVideo } from './videoHost'

const { url } = lessonVideo('1-1', '周长的意义', location.origin)
const ask = (address: string, Range?: string) => serveVideo(new Request(address, { headers: Range ? { Range } : {} }))

test.each([
  ['an open address', url, undefined, 200],
  ['a signed one', urlEncode(url), undefined, 200],
  ['a forged one', `${urlEncode(url)}0`, undefined, 403],
  ['a range beyond the end', url, 'bytes=99999999-', 416],
  ['an unknown lesson', url.replace('perimeter', 'other'), undefined, 404],
])('%s', (_, address, range, status) => expect(ask(address, range).status).toBe(status))

test('a range gets just its bytes', async () => {
  const response = ask(url, 'bytes=4-7')
  expect([response.status, await response.text()]).toEqual([206, 'ftyp'])
})

test.each(scripts)('the recording of $key is as long as its script', async (script) => {
  const bytes = Buffer.from(await ask(url.replace('perimeter', script.key)).arrayBuffer())
  // The movie header holds the time scale and, after it, the duration.
  const scale = bytes.indexOf('mvhd') + 16
  expect(bytes.readUInt32BE(scale + 4) / bytes.readUInt32BE(scale)).toBe(timelineOf(script).seconds)
})
