import { createRef, useImperativeHandle } from 'react'
import { View } from 'react-native'
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import * as platform from '@/platform/animationPlayer'
import { AnimationView } from './AnimationView'

type Loaded = { default: platform.AnimationDocument }

test('play() called before the document has loaded starts once it loads', async () => {
  const played: number[][] = []
  jest.spyOn(platform, 'AnimationPlayer').mockImplementation(({ ref }) => {
    useImperativeHandle(ref, () => ({ play: (...range) => played.push(range) }))
    return <View />
  })
  let arrive = (_: Loaded) => {}
  const load = () =>
    new Promise<Loaded>((done) => {
      arrive = done
    })
  const handle = createRef<platform.AnimationHandle>()
  let view = {} as ReactTestRenderer
  await act(async () => {
    view = create(<AnimationView source={{ w: 300, h: 200, load }} autoPlay={false} aref={handle} />)
  })
  handle.current?.play(0, 48)
  expect(view.root.findAllByType(platform.AnimationPlayer)).toEqual([])

  const document = { v: '5.6.3', fr: 25, ip: 0, op: 50, w: 300, h: 200, assets: [], layers: [] }
  await act(async () => arrive({ default: document }))
  expect(view.root.findByType(platform.AnimationPlayer).props.source).toBe(document)
  handle.current?.play(10, 20)
  expect(played).toEqual([
    [0, 48],
    [10, 20],
  ])
})
