/*
 * Tests the map's layout and the rules for taps and medals, with sizes derived from the layout
 * itself. A map for a zero-sized screen gives the image at its minimum zoom, and both test screens
 * are fractions of that image, so the expected offsets are simple multiples of it.
 */
import type { KnowledgePoint } from '@/core/store'
import { dragged, isPromoted, mapFor, processOf, wayInto } from './rules'

// jest hoists this above the imports, so sizes are computed for a fixed window wherever the tests
// run.
jest.mock('@/core/style/scaling', () => {
  const { scalingFor } = jest.requireActual('@/core/style/scaling')
  return scalingFor({ width: 375, height: 812, scale: 2, fontScale: 1 })
})

const { picture } = mapFor(1, { width: 0, height: 0 })
const phone = { width: picture.width / 4, height: picture.height / 2 }
/**
 * Taller than the smallest image, so here the height sets the zoom, at 1.25 times the minimum.
 */
const tablet = { width: picture.width / 3, height: picture.height * 1.25 }

test('a drag stops at the edges of the image', () => {
  const { farthest } = mapFor(17, phone)
  expect(farthest).toEqual({ x: -0.75 * picture.width, y: -0.5 * picture.height })
  const from = { x: -100, y: -10 }
  expect(dragged(from, { x: -50, y: 5 }, farthest)).toEqual({ x: -150, y: -5 })
  expect(dragged(from, { x: -picture.width, y: -picture.height }, farthest)).toEqual(farthest)
  expect(dragged(from, { x: 101, y: 11 }, farthest)).toEqual({ x: 0, y: 0 })
})

test('on a screen taller than the image, the image scales up and the points keep their spots', () => {
  const [map, drawn] = [mapFor(17, tablet), mapFor(17, phone)]
  // Precision -1 accepts a difference below 5, which absorbs the rounding up of the image's sides.
  expect(map.picture.height).toBeCloseTo(tablet.height, -1)
  expect(map.picture.width).toBeCloseTo(picture.width * 1.25, -1)
  expect(map.farthest.y).toBeCloseTo(0, -1)
  // The difference cancels the offset for the node's centre, which doesn't scale; a single
  // position would not grow by 1.25.
  const apart = ({ placeOf }: typeof map) => placeOf(5).position.x - placeOf(0).position.x
  expect(apart(map) / apart(drawn)).toBeCloseTo(1.25, 1)
})

test('from the 18th point on, positions and image repeat to the right', () => {
  const map = mapFor(18, phone)
  expect([mapFor(0, phone), mapFor(17, phone), map].map(({ pictures }) => pictures)).toEqual([1, 1, 2])
  const [first, next] = [map.placeOf(0), map.placeOf(17)]
  expect(next).toEqual({ ...first, position: { ...first.position, x: first.position.x + picture.width } })
  expect(map.farthest.x).toBe(-1.75 * picture.width)
})

test('after a practice its point is in sight, and the map within its limits', () => {
  const { scrollTo, placeOf, farthest } = mapFor(17, phone)
  for (let point = 0; point < 17; point++) {
    // For point 16 this also asks for place 17, the first one on the next image.
    const { x, y } = scrollTo(point)
    const left = placeOf(point).position.x + x
    expect([point, left >= 0, left < phone.width, x >= farthest.x && x <= 0, y]).toEqual([point, true, true, true, 0])
  }
})

const points = [{ done_num: 2 }, { done_num: 0 }, {}, { done_num: 1 }] as KnowledgePoint[]

// Three points are free, so index 3 is the first that can be locked. Index 9 lies beyond the list
// and counts as not done.
test.each([
  [0, false, 'choose'],
  [1, false, 'practise'],
  [2, false, 'practise'],
  [3, false, 'unlock'],
  [3, true, 'choose'],
  [9, true, 'practise'],
])('a tap on the point at %d, member: %s, leads to "%s"', (index, isMember, way) => {
  expect(wayInto(index, points, isMember)).toBe(way)
})

const ranks = [
  { name: '新芽', required: 0 },
  { name: '能手', required: 30 },
  { name: '博士', required: 90 },
]
const [sprout, skilled, doctor] = ranks as [(typeof ranks)[0], (typeof ranks)[0], (typeof ranks)[0]]

test('a medal leads on to the next one, the highest to the end of the book', () => {
  // The next medal needs 90%: 21 * 90 / 100 = 18.9, rounded up to 19 points.
  expect(processOf(skilled, ranks, { finished: 9, all: 21 })).toEqual({
    name: '能手',
    process: (9 / 19) * 100,
    finishNum: 9,
    nextNum: 19,
    allNum: 21,
    nowRequired: 30,
  })
  expect(processOf(doctor, ranks, { finished: 20, all: 20 })).toMatchObject({ process: 100, nextNum: 20 })
  // Without any points the share would be 0 / 0, which is NaN, so it is set to 0.
  expect(processOf(sprout, ranks, { finished: 0, all: 0 })).toMatchObject({ process: 0, nextNum: 0 })
})

const before = processOf(skilled, ranks, { finished: 9, all: 20 })

// Each false row breaks one condition: the name stays the same, or the count stays at 18.
test.each([
  ['more done, another medal', before, 18, true],
  ['the same medal', processOf(doctor, ranks, { finished: 18, all: 20 }), 19, false],
  ['nothing more done', processOf(skilled, ranks, { finished: 18, all: 20 }), 18, false],
])('isPromoted: %s', (_, known, finished, isNew) => {
  expect(isPromoted(known, doctor, { finished, all: 20 })).toBe(isNew)
})
