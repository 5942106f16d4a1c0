/*
 * Checks through the real store that an empty URL, an unlisted id and the initial -1 all give no
 * frame picture.
 */
import { selectWornFrame, setAvatarFrameId, setAvatarFrameList, store } from '.'

test.each([
  ['f02', 'https://a.example/f02.png'],
  ['f03', undefined],
  ['f04', undefined],
  [-1, undefined],
] as const)('an avatar that wears %s has the frame %s', (id, url) => {
  store.dispatch(
    setAvatarFrameList([
      { f_id: 'f02', url: 'https://a.example/f02.png' },
      { f_id: 'f03', url: '' },
    ]),
  )
  store.dispatch(setAvatarFrameId(id))
  expect(selectWornFrame(store.getState())).toBe(url)
})
