/** Mimics the iOS player: `play` does nothing at the end of the sound, and throws during a phone call. */
const mockPlayer = {
  currentTime: 0,
  isInCall: false,
  heard: 0,
  seekTo: async (time: number) => {
    await null
    mockPlayer.currentTime = time
  },
  play: () => {
    if (mockPlayer.isInCall) throw new Error('the session is taken')
    if (mockPlayer.currentTime === 0) mockPlayer.heard++
    mockPlayer.currentTime = 2
  },
}
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer }))
const { soundOf } = jest.requireActual<typeof import('./sound')>('./sound.ts')

test('a sound is heard each time, but not during a call', async () => {
  const play = soundOf(1)
  await play()
  await play()
  expect(mockPlayer.heard).toBe(2)
  mockPlayer.isInCall = true
  await play()
  expect(mockPlayer.heard).toBe(2)
})
