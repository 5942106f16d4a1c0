/*
 * Turns short descriptions of layers into Lottie JSON. `motion`, `way` and `pop` make key frames,
 * while `group` and the shape helpers make the contents of shape layers. `compile` wraps plain
 * values as properties, fills in defaults and links layers to their pictures. Its last pass
 * rewrites the finished key frames for older formats, so the helpers know one format only.
 */
import type { AnimationDocument } from '@/platform/animationPlayer'
import type { Picture } from './pictures'

/** Bezier easing handles: out of one key frame, and into the next. */
type Ease = [leaving: { x: number; y: number }, reaching: { x: number; y: number }]
/**
 * Both handles lie on the diagonal, which gives constant speed.
 */
const LINEAR: Ease = [
  { x: 0.167, y: 0.167 },
  { x: 0.833, y: 0.833 },
]
/**
 * Flat handles give zero speed at both key frames: after a quarter of the time, only about 16% of
 * the change is done.
 */
export const SMOOTH: Ease = [
  { x: 0.333, y: 0 },
  { x: 0.667, y: 1 },
]

/**
 * `i` and `o` are handles relative to the vertex at the same index in `v`, so the three lists must
 * be equally long.
 */
export type Outline = { i: number[][]; o: number[][]; v: number[][]; c: true }
/**
 * In a key frame, `motion` wraps a number or an outline in a one-item list; as a static property
 * it stays bare.
 */
type Value = number | number[] | Outline
type KeyFrame = { t: number; s: unknown; i?: Ease[1]; o?: Ease[0] }
type Motion = { a: 1; k: KeyFrame[] }
type Property = Value | Motion

export const round = (length: number) => Math.round(length * 1000) / 1000

/**
 * `to` bends the path as it leaves this point, `ti` as it arrives at the next. Both are offsets
 * from their own point.
 */
type Step = readonly [frame: number, value: Value, handles?: { to: number[]; ti: number[] }]

/** An animated property, with one key frame per step. */
export const motion = (steps: Step[], [o, i] = LINEAR): Motion => ({
  a: 1,
  k: steps.map(([t, value, handles], index) => ({
    ...(index < steps.length - 1 && { i, o }),
    t,
    s: Array.isArray(value) ? value : [value],
    ...handles,
  })),
})

type Point = readonly [frame: number, x: number, y: number]

/** A position that moves along a smooth curve through the points. `closed` also smooths the join of end and start. */
export function way(points: Point[], { closed = false, ease = LINEAR } = {}) {
  const last = points.length - 1
  // The tangent at a point follows the line between its two neighbours. From (576, 529) to (596,
  // 365) at the start of an open path, a sixth of the difference gives `to` = (3.333, -27.333).
  const handle = (index: number, length: number) => {
    // A closed path repeats its first point as its last, so the index wraps by `last`, not by the
    // number of points: with seven points, -1 becomes 5 and skips the duplicate. An open path
    // reuses its end point as the missing neighbour.
    const near = (at: number) => points[closed ? (at + last) % last : Math.min(Math.max(at, 0), last)] as Point
    const [[, x0, y0], [, x1, y1]] = [near(index - 1), near(index + 1)]
    return [round((x1 - x0) * length), round((y1 - y0) * length), 0]
  }
  // No tangents between two equal points, so that the layer stands still.
  const moves = (index: number) => String(points[index]?.slice(1)) !== String(points[index + 1]?.slice(1))
  return motion(
    points.map(([t, x, y], index) => [
      t,
      [x, y, 0],
      index < last && moves(index) ? { to: handle(index, 1 / 6), ti: handle(index + 1, -1 / 6) } : undefined,
    ]),
    ease,
  )
}

/** Scales up from 0, overshoots a little, and settles. */
export const pop = (start: number, size = 100, frames = 12) =>
  motion(
    [
      [start, 0],
      [start + frames * 0.5, 1.18 * size],
      [start + frames * 0.75, 0.95 * size],
      [start + frames, size],
    ].map(([t = 0, s = 0]) => [t, scale(s)]),
    SMOOTH,
  )

export const scale = (size: number) => [round(size), round(size), 100]

/**
 * The key `a` is what marks a value as already animated. An outline passes as static because it
 * has no such key.
 */
const property = (given: Property) => (typeof given === 'object' && 'a' in given ? given : { a: 0, k: given })

type Place = { p?: Property; a?: number[]; s?: Property; r?: Property; o?: Property }

/**
 * The defaults leave a layer unchanged. A single number for `s` scales both axes, while a list
 * passes through as given.
 */
const transform = ({ p = [0, 0, 0], a = [0, 0, 0], s = 100, r = 0, o = 100 }: Place) => ({
  o: property(o),
  r: property(typeof r === 'number' ? round(r) : r),
  p: property(Array.isArray(p) ? p.map(round) : p),
  a: property(a),
  s: property(typeof s === 'number' ? scale(s) : s),
})

type Mask = { nm: string; pt: Property; o?: Property }
/**
 * A picture makes an image layer, turned and scaled about its centre unless `a` is given;
 * otherwise shapes make a shape layer. With neither, the layer draws nothing but can still carry
 * children.
 */
export type Layer = Place & {
  nm: string
  picture?: Picture
  shapes?: unknown[]
  masks?: Mask[]
  ind?: number
  ip?: number
  op?: number
  st?: number
  /** The `ind` of the layer whose transform this one inherits. */
  parent?: number
}

/** Key frame format. Older Lottie versions add the end value ("ended"), the oldest also the easing's name ("named"). */
type Form = 'named' | 'ended' | 'plain'

/**
 * Each key frame also gets the next one's value as its end, and the last keeps only its time: 0 at
 * frame 0 and 100 at frame 9 become `s` 0 with `e` 100, then a bare `t` of 9.
 */
const inForm = (form: Form, { a, k }: Motion) => ({
  a,
  k: k.map(({ t, s, i, o, ...more }, index) => {
    const end = k[index + 1]
    if (!i || !o || !end) return { t }
    // Linear easing is named `0p833_0p833_0p167_0p167`.
    const name = [i.x, i.y, o.x, o.y].join('_').replaceAll('.', 'p')
    return { i, o, ...(form === 'named' && { n: name }), t, s, e: end.s, ...more }
  }),
})

/**
 * `pictures` must hold the very objects that the layers use, since `compile` finds them by
 * identity.
 */
export type Animation = Pick<AnimationDocument, 'v' | 'op' | 'w' | 'h'> & {
  nm: string
  form?: Form
  pictures: Picture[]
  /** Front to back. */
  layers: Layer[]
}

/** Builds the Lottie document of an animation. `draw` returns a picture's PNG bytes. */
export function compile(
  { v, op, w, h, nm, form = 'plain', pictures, layers }: Animation,
  draw: (picture: Picture) => Uint8Array,
): AnimationDocument {
  // The order of the fields matters, because the test compares the documents as text.
  const document = {
    v,
    fr: 25,
    ip: 0,
    op,
    w,
    h,
    nm,
    ddd: 0,
    assets: pictures.map((picture, index) => ({
      id: `image_${index}`,
      w: picture.w,
      h: picture.h,
      ...(picture.file
        ? { u: 'images/', p: picture.file }
        : { u: '', p: `data:image/png;base64,${Buffer.from(draw(picture)).toString('base64')}`, e: 1 }),
    })),
    layers: layers.map(({ nm, picture, shapes, masks, ind, parent, ip = 0, st = 0, ...layer }, index) => ({
      ddd: 0,
      ind: ind ?? index + 1,
      ty: picture ? 2 : shapes ? 4 : 3,
      nm,
      ...(picture && { cl: 'png', refId: `image_${pictures.indexOf(picture)}` }),
      parent,
      sr: 1,
      ks: transform({ ...(picture && { a: [picture.w / 2, picture.h / 2, 0] }), ...layer }),
      ao: 0,
      ...(masks && {
        hasMask: true,
        masksProperties: masks.map(({ nm, pt, o = 100 }) => ({
          inv: false,
          mode: 's',
          pt: property(pt),
          o: property(o),
          x: property(0),
          nm,
        })),
      }),
      shapes,
      ip,
      op: layer.op ?? op,
      st,
      bm: 0,
    })),
    markers: [],
  }
  // Writing to JSON first drops undefined fields such as an absent `parent`. Reading it back
  // visits each part and converts those that look like a motion.
  return JSON.parse(JSON.stringify(document), (_, part) =>
    form !== 'plain' && part?.a === 1 && Array.isArray(part.k) ? inForm(form, part) : part,
  )
}

/**
 * The group's own transform is the last item of its list.
 */
export const group = (nm: string, shapes: unknown[], place: Place = {}) => ({
  ty: 'gr',
  nm,
  it: [...shapes, { ty: 'tr', nm: '变换', ...transform(place) }],
})
export const rectangle = (width: number, height: number, radius = 0) => ({
  ty: 'rc',
  p: property([0, 0]),
  s: property([width, height]),
  r: property(radius),
})
export const ellipse = (width: number, height = width) => ({
  ty: 'el',
  p: property([0, 0]),
  s: property([width, height]),
})
export const star = (points: number, outer: number, inner: number) => ({
  ty: 'sr',
  sy: 1,
  pt: property(points),
  p: property([0, 0]),
  r: property(0),
  or: property(outer),
  os: property(0),
  ir: property(inner),
  is: property(0),
})
export const path = (outline: Property) => ({ ty: 'sh', ks: property(outline) })

/**
 * Needs all six digits: `#FFD23E` gives 1, 0.824 and 0.243, but a short form such as `#fff` would
 * not yield three channels.
 */
const channels = (colour: string) =>
  [1, 3, 5].map((start) => round(Number.parseInt(colour.slice(start, start + 2), 16) / 255))

export const fill = (colour: string, nm?: string) => ({
  ty: 'fl',
  nm,
  c: property([...channels(colour), 1]),
  o: property(100),
  r: 1,
})
/** A radial gradient fill that fades to transparent at `radius`. */
export const glow = (colour: string, radius: number) => ({
  ty: 'gf',
  o: property(100),
  r: 1,
  t: 2,
  s: property([0, 0]),
  e: property([radius, 0]),
  g: { p: 2, k: property([0, ...channels(colour), 1, ...channels(colour), 0, 1, 1, 0]) },
})
export const stroke = (colour: string, width: Property) => ({
  ty: 'st',
  c: property([...channels(colour), 1]),
  o: property(100),
  w: property(width),
  lc: 2,
  lj: 2,
})
