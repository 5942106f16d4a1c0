/*
 * Checks the URL of each kind of agreement and whether it opens in the app or in the system
 * browser. The phone is reset before each test, because the cases overwrite its fields.
 */
import * as scaling from '@/core/style/scaling'
import { phone } from '@/platform/phone'
import { agreementUrl, openAgreement } from './agreements'
import * as navigation from './service'

const HOST = 'http://localhost:8100/declaration'

beforeEach(() => {
  phone.reset()
  jest.spyOn(window, 'open').mockReturnValue(null)
})
afterEach(() => jest.restoreAllMocks())

// The text '1' would pass the `in` test, since property keys are strings; the check for a number
// is what rejects it.
test.each([
  [4, `${HOST}/advanceClassPayAgreement.html`],
  [55, `${HOST}/auto-pay.html`],
  [99, `${HOST}/pay-proto.html`],
  [5, ''],
  ['1', ''],
  [undefined, ''],
])('agreement %j has the URL "%s"', (type, url) => {
  expect(agreementUrl(type)).toBe(url)
})

// The browser needs both the maker's name, from brand or channel, and the tablet layout. In the
// last case the channel lookup rejects, which `openAgreement` treats as a no, so the agreement
// still opens in the app.
test.each([
  ['a maker’s tablet', { brand: 'DOVRL' }, true, true],
  ['a tablet from the maker’s channel', { channel: 'dovrel' }, true, true],
  ['the same with a phone’s layout', { brand: 'DOVRL' }, false, false],
  ['another tablet', {}, true, false],
  [
    'a tablet that can’t tell its channel',
    { modules: { AppChannel: { getAppChannel: jest.fn().mockRejectedValue(0) } } },
    true,
    false,
  ],
])('on %s links open where they should', async (_, values, IS_HD, opensBrowser) => {
  Object.assign(phone, values)
  jest.replaceProperty(scaling, 'IS_HD', IS_HD)
  const navigate = jest.spyOn(navigation, 'navigate').mockReturnValue()
  await openAgreement(3)
  expect(phone.opened).toEqual(opensBrowser ? [`${HOST}/privacy-proto-1009.html`] : [])
  // Checked along with the opened addresses, so that a link can't open in both places or in
  // neither.
  expect(navigate.mock.calls).toEqual(opensBrowser ? [] : [['userProto', { type: 3 }]])
})
