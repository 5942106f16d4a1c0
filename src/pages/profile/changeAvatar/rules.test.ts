/*
 * Checks the pure rules behind the avatar page with tables of cases: the validity text of a frame,
 * the permission that a photo source needs, and the reading of the upload page's messages.
 */
import { permissionFor, uploadAnswerOf, validityOf } from './rules'

// The 12 days passed below show up only for the frame with open_level 2. A missing time_limit
// leaves the text after the colon empty.
test.each([
  [{ use_status: 1, open_level: 0, time_limit: 0 }, '有效期：永久'],
  [{ use_status: 1, open_level: 0, time_limit: '7天' }, '有效期：7天'],
  [{ use_status: 1, open_level: 0 }, '有效期：'],
  [{ use_status: 1, open_level: 2, time_limit: 0 }, '有效期：12天'],
  [{ use_status: 0, open_level: 0, time_limit: 0 }, '未激活'],
  [{ use_status: 2, open_level: 1 }, '未激活'],
])('frame %j reads %s', (frame, text) => {
  expect(validityOf({ f_id: 'f01', url: '', ...frame }, 12)).toBe(text)
})

// Only the major version counts: '12.1' is parsed as 12 and still needs storage.
test.each([
  ['album', 'android', '9', 'storage'],
  ['camera', 'android', '12.1', 'storage'],
  ['album', 'android', '13', undefined],
  ['camera', 'ios', '17.5', 'camera'],
  ['album', 'ios', '12', undefined],
] as const)('the %s on %s %s needs permission: %s', (source, os, version, permission) => {
  expect(permissionFor(source, os, version)).toBe(permission)
})

test.each([
  ['{"type":"uploadSuccess","fname":"a.jpg"}', { fname: 'a.jpg' }],
  ['{"type":"uploadSuccess"}', {}],
  ['{"type":"uploadErr"}', {}],
  ['{"type":"webViewLoaded"}', undefined],
  ['null', undefined],
  ['hello', undefined],
])('the message %s is read as %j', (text, answer) => {
  expect(uploadAnswerOf(text)).toEqual(answer)
})
