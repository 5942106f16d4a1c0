import { apiClient } from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { settings } from '@/core/settings'
import { isWebAddress } from '@/core/utils/webAddress'
import { guarded } from '@/platform/scopedScript'
import { type HostName, handles, hosts, typeOf } from './functions'
import { isOwnHost, ownOriginsOf } from './ownHost'
import { readMessage } from './readMessage'
import { relayed } from './relay'
import { backScript, bare, callOf, personalScript, quoted, startScript } from './startScript'

// biome-ignore lint/suspicious/noExplicitAny: a page's window holds whatever its scripts put there.
type Page = Record<string, any>

/** Runs the script in a fake window at this address, and collects the messages that it posts. */
function pageWith(script: string, address = 'http://localhost:8100/a') {
  const posted: unknown[] = []
  const page: Page = { ReactNativeWebView: { postMessage: (text: string) => posted.push(JSON.parse(text)) } }
  const run = (text: string) => new Function('window', 'location', text)(page, new URL(address))
  run(script)
  return { page, posted, run }
}

const scriptOf = (host: HostName, more = {}) => startScript({ functions: hosts[host].functions, globals: {}, ...more })

test.each([
  ['webContent', 19, 19],
  ['webContentVideo', 23, 16],
  ['webContentForNotice', 17, 12],
  ['bridgeWebView', 24, 18],
  ['courseAdvView', 19, 17],
  ['courseAdvView1', 15, 14],
  ['webContentPro', 14, 14],
  ['coursePackList', 25, 20],
] as const)('pages of %s find %i functions, %i of which do something', (host, count, heard) => {
  const { page } = pageWith(scriptOf(host))
  expect(Object.values(page).filter((one) => typeof one === 'function')).toHaveLength(count)
  expect(hosts[host].functions.filter((name) => handles(host, typeOf(name)))).toHaveLength(heard)
  expect(handles(host, 'constructor')).toBe(false)
})

test('a call posts its arguments under their names', () => {
  const { page, posted } = pageWith(scriptOf('webContentPro'))
  const reply = () => {}
  page.navigate('unitList', { term: 3 })
  page.webViewLoaded()
  page.sendByApp({ type: 'get', url: 'home/basic_data', params: { key: 'answer' } }, reply)
  page.useAlipay({ id: 1 }, 0, reply)
  expect(posted).toEqual([
    { type: 'navigate', route: 'unitList', params: { term: 3 } },
    { type: 'loaded' },
    { type: 'sendRequest', state: { type: 'get', url: 'home/basic_data', params: { key: 'answer' } } },
    { type: 'useAlipay', params: { id: 1 }, ptype: 0 },
  ])
  expect([page.answer, page.zuvoAliPayCb]).toEqual([reply, reply])
})

test('only the app’s own pages get user data, also after following a link', () => {
  const name = `</script> ' " \\ \u2028 小狐狸`
  const script =
    guarded(personalScript({ __userName__: name })) + scriptOf('bridgeWebView', { globals: { __isVip__: true } })
  expect(pageWith(script).page).toMatchObject({ __isVip__: true, __userName__: name })
  for (const stranger of ['http://127.0.0.1:8100/a', 'https://localhost:8100/', 'http://localhost.evil.com:8100/']) {
    const { page } = pageWith(script, stranger)
    expect(page).toMatchObject({ __isApp__: true, __isVip__: true })
    expect(page).not.toHaveProperty('__userName__')
  }
})

test('missing values become empty strings or null, so the script stays valid', () => {
  expect([quoted(undefined), quoted(0), bare(undefined), bare(''), bare('12'), bare(false), bare('x')]).toEqual([
    ...['', '0', null, null, 12, false, null],
  ])
})

test('back calls the handler of the page, or leaves the screen if it has none', () => {
  const { page, posted, run } = pageWith(scriptOf('courseAdvView'))
  run(backScript)
  expect(posted).toEqual([{ type: 'back' }])
  page.navBack = () => page.track('closed a layer')
  run(backScript)
  expect(posted[1]).toMatchObject({ type: 'track' })
})

test('a reply calls its callback by name, once', () => {
  const { page, run } = pageWith('')
  const heard: string[] = []
  page.answer = (text: string) => heard.push(text)
  const text = `{"a":"'\\"</script>"}`
  run(callOf('answer', text, true))
  run(callOf('answer', text, true))
  run(callOf('alert(1)', text))
  expect(heard).toEqual([text])
})

test.each([
  ['http://localhost:8100/v2/#/a', true, true],
  ['http://localhost.evil.com:8100/', false, true],
  ['//localhost:8100/', false, false],
  ['javascript:alert(1)', false, false],
  ['taskCenter', false, false],
  ['', false, false],
])('%s: own page %s, web page %s', (address, isOwn, isWeb) => {
  expect([isOwnHost(address), isWebAddress(address)]).toEqual([isOwn, isWeb])
})

test.each([
  'https://evil.com/a',
  '//evil.com/a',
  'a/../../b',
  '..',
  '/a/./b',
  'a/%2E%2e/b',
  'a\\..\\b',
  'a/.\t./b',
  ' https:evil.com',
  'a/.. ',
  '..\u0001',
  '..#',
  '?a=b',
  undefined,
  7,
])('the relay rejects the URL %s', async (url) => {
  const sent = jest.spyOn(apiClient, 'request')
  await expect(relayed({ type: 'get', url: url as string })).rejects.toBeInstanceOf(ClientError)
  await expect(relayed({ type: 'constructor', url: 'home/basic_data' })).rejects.toBeInstanceOf(ClientError)
  expect(sent).not.toHaveBeenCalled()
})

test.each([
  ['get', { params: { link: 'https://a.cn/?b=1', size: '2', id: 3 } }],
  ['post', { params: { link: 'https://a.cn/?b=1', size: '2' }, data: { id: 3 } }],
] as const)('the query in the URL of a relayed %s is signed with its params', async (type, request) => {
  const sent = jest.spyOn(apiClient, 'request').mockResolvedValue({ data: 'answer' })
  const url = 'share/info?link=https://a.cn/?b=1&size=2'
  expect(await relayed({ type, url, params: { id: 3 } })).toBe('answer')
  expect(sent).toHaveBeenCalledWith({ method: type, url: 'share/info', ...request })
})

test.each([
  [{}, ['http://localhost:8100']],
  [
    { moreOwnOrigins: 'https://a.cn/x, nothing,https://b.cn' },
    ['http://localhost:8100', 'https://a.cn', 'https://b.cn'],
  ],
  [{ gameOrigin: 'https://game.cn' }, ['https://game.cn']],
  [{ apiOrigins: { ...settings.apiOrigins, product: 'https://api.cn' } }, []],
])('a build with the settings %j trusts %j', (given, origins) => {
  expect(ownOriginsOf({ ...settings, ...given })).toEqual(origins)
})

test.each([
  [
    { type: 'vibration', duration: '200' },
    { type: 'vibration', duration: 200 },
  ],
  [
    { type: 'navigate', route: 'unitList', params: null },
    { type: 'navigate', route: 'unitList' },
  ],
  [{ type: 'vibration', duration: '200ms' }, undefined],
  [{ type: 'navigate', route: 'unitList', params: 'text' }, undefined],
  [{ type: 'setTitle', title: {} }, undefined],
  [{ type: 'track' }, undefined],
  [{ type: 'startAlipay', params: [] }, undefined],
  [{ type: 'changeHeaderStyle', params: { statusBarStyle: 'pink' } }, undefined],
  [['navigate'], undefined],
  [null, undefined],
])('the posted %j is read as %j', (posted, message) => {
  expect(readMessage(JSON.stringify(posted))).toEqual(message)
})
