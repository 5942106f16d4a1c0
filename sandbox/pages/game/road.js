/** Renders the race from a camera behind the fox. Road units: a lane is 1 wide, a step is 1 long. */
const canvas = document.getElementById('road')
const pen = canvas.getContext('2d')
const GATE_COLOURS = ['#ff5744', '#ffb000', '#00a2ff']
/** Distance from the camera to the fox. */
const BEHIND = 3
const FARTHEST = 60

/**
 * measure fills in the sizes, in CSS pixels, and must run before the first frame, since a lane of
 * 0 gives everything no size. It doesn't reset sparks, which hold screen positions.
 */
const scene = { width: 0, height: 0, lane: 0, horizon: 0, feet: 0, runner: 1, backdrop: undefined, sparks: [] }

function measure() {
  // A game that loads while hidden has size 0, and an empty canvas can't be drawn.
  const width = Math.max(innerWidth, 1)
  const height = Math.max(innerHeight, 1)
  // Cap the canvas at about two million pixels, for high-density tablets.
  const density = Math.min(devicePixelRatio, 2, Math.sqrt(2_000_000 / (width * height)))
  // Setting the size clears the canvas and resets its transform, so the scale is applied
  // afterwards, and the rest of the drawing can work in CSS pixels. A 1280 × 800 window on a
  // density-2 screen gets √(2,000,000 / 1,024,000) ≈ 1.4, a canvas of about 1788 × 1118.
  canvas.width = width * density
  canvas.height = height * density
  pen.setTransform(density, 0, 0, density, 0, 0)
  const isWide = width > height
  Object.assign(scene, {
    width,
    height,
    lane: Math.min(width * 0.31, height * (isWide ? 0.44 : 0.24)),
    horizon: height * (isWide ? 0.3 : 0.36),
    feet: height * (isWide ? 0.94 : 0.9),
    // On a low screen the fox must not hide the gates.
    runner: isWide ? 0.66 : 0.82,
    backdrop: undefined,
  })
}

/** Projects a road point, `ahead` of the fox, to screen coordinates and the lane width there. */
function at(x, ahead) {
  const { width, lane, horizon, feet } = scene
  // The nearness is 1 at the fox, 0.5 three steps ahead, and tends to 0 at the horizon. Callers
  // must keep ahead above -3, where the camera stands: there the division has no finite result,
  // and behind it the picture would flip over.
  const nearness = BEHIND / (ahead + BEHIND)
  return { x: width / 2 + x * lane * nearness, y: horizon + (feet - horizon) * nearness, size: lane * nearness }
}

function shape(colour, points) {
  pen.fillStyle = colour
  pen.beginPath()
  for (const { x, y } of points) pen.lineTo(x, y)
  pen.fill()
}

function oval(colour, x, y, wide, high, turn = 0) {
  pen.fillStyle = colour
  pen.beginPath()
  pen.ellipse(x, y, wide, high, turn, 0, 7)
  pen.fill()
}

/** A piece of the road between two distances. */
const strip = (colour, left, right, from, to) =>
  shape(colour, [at(left, from), at(right, from), at(right, to), at(left, to)])

/** Sky and hills stand still, so they are drawn once. */
function backdropOf({ sky, hills }) {
  const { width, height, horizon } = scene
  // The two extra pixels reach below the horizon, where drawGround lays the grass over them, so
  // rounding leaves no gap between sky and ground.
  const drawn = Object.assign(document.createElement('canvas'), { width, height: horizon + 2 })
  const brush = drawn.getContext('2d')
  const light = brush.createLinearGradient(0, 0, 0, horizon)
  light.addColorStop(0, sky[0])
  light.addColorStop(1, sky[1])
  brush.fillStyle = light
  brush.fillRect(0, 0, width, height)
  const round = (colour, x, y, size) => {
    brush.fillStyle = colour
    brush.beginPath()
    brush.arc(x, y, size, 0, 7)
    brush.fill()
  }
  for (const [x, y, size] of [
    [0.12, 0.52, 1],
    [0.86, 0.36, 1.3],
    [0.62, 0.66, 0.7],
  ]) {
    for (const [dx, large] of [
      [-22, 12],
      [0, 20],
      [22, 14],
    ])
      round('#ffffffcc', x * width + dx * size, y * horizon, large * size)
  }
  for (const [colour, step, size] of [
    [hills[0], 0.29, 0.24],
    [hills[1], 0.37, 0.16],
  ]) {
    for (let x = 0.05; x < 1.2; x += step) round(colour, x * width, horizon + width * size * 0.55, width * size)
  }
  return drawn
}

/** A stable pseudo-random number, so that scenery doesn't change between frames. */
const chance = (seed) => Math.abs(Math.sin(seed * 127.1) * 43758.5) % 1

function drawGround(place, z) {
  const { width, height, horizon } = scene
  // The picture is kept until scene.backdrop is cleared, as measure does, so a new place alone
  // doesn't repaint it.
  scene.backdrop ??= backdropOf(place)
  pen.drawImage(scene.backdrop, 0, 0)
  pen.fillStyle = place.grass[0]
  pen.fillRect(0, horizon, width, height - horizon)
  strip(place.road[0], -1.6, 1.6, FARTHEST, -2.4)
  // Stripes of 2 steps repeat every 4 and slide towards the camera as z grows. The loop begins one
  // period early to include the stripe the camera is passing: at z = 0 the one from -4 to -2 is
  // cut to start at -2.4, while at z = 2 the one from -6 to -4 is skipped.
  for (let from = -(z % 4) - 4; from < FARTHEST; from += 4) {
    const [near, far] = [Math.max(from, -2.4), from + 2]
    if (far <= near) continue
    const [low, high] = [at(0, near).y, at(0, far).y]
    pen.fillStyle = place.grass[1]
    pen.fillRect(0, high, width, low - high)
    strip(place.road[1], -1.6, 1.6, near, far)
    for (const x of [-0.5, 0.5]) strip('#ffffffb0', x - 0.03, x + 0.03, near, far)
  }
  for (const x of [-1.62, 1.62]) strip('#fff', x - 0.05, x + 0.05, FARTHEST, -2.4)
}

function drawThing(picture, x, ahead, high) {
  const { x: left, y, size } = at(x, ahead)
  const side = size * high
  pen.drawImage(picture, left - side / 2, y - side * 0.94, side, side)
}

/**
 * Ears by the name in look.ears. Coordinates are those set up by drawRunner: the origin is between
 * the feet, up is negative, and side is -1 or 1 to mirror the shape.
 */
const ears = {
  none() {},
  pointed({ fur, tips }, side) {
    shape(fur, [
      { x: side * 0.08, y: -1.1 },
      { x: side * 0.3, y: -1.42 },
      { x: side * 0.36, y: -0.98 },
    ])
    shape(tips, [
      { x: side * 0.2, y: -1.275 },
      { x: side * 0.3, y: -1.42 },
      { x: side * 0.325, y: -1.24 },
    ])
  },
  long: ({ fur }, side) => oval(fur, side * 0.15, -1.36, 0.085, 0.28, side * 0.15),
  round: ({ tips }, side) => oval(tips, side * 0.26, -1.17, 0.12, 0.12),
}

/**
 * drawRunner moves the origin to the base of the tail and restores the pen afterwards, so a tail
 * may turn the canvas freely.
 */
const tails = {
  brush({ shade }, swing) {
    pen.rotate(swing * 0.3 + 1.1)
    oval(shade, 0, -0.4, 0.15, 0.36)
    oval('#fff0dc', 0, -0.62, 0.11, 0.15)
  },
  shell() {
    oval('#a5662e', 0, -0.12, 0.34, 0.33)
    oval('#d08f4c', 0, -0.14, 0.25, 0.24)
    oval('#a5662e', 0, -0.14, 0.12, 0.12)
  },
  puff: () => oval('#fff', 0, -0.02, 0.12, 0.12),
  curl({ socks }) {
    pen.strokeStyle = socks
    pen.lineWidth = 0.05
    pen.beginPath()
    pen.arc(0, -0.06, 0.08, 0, 5)
    pen.stroke()
  },
  thin({ fur, shade }, swing) {
    pen.rotate(swing * 0.4 + 0.4)
    oval(fur, 0, -0.3, 0.055, 0.34)
    oval(shade, 0, -0.58, 0.06, 0.09)
  },
}

/** `stride` counts the steps; `hop` lifts the runner off the ground. */
function drawRunner(look, x, ahead, stride, hop = 0) {
  const { x: left, y, size } = at(x, ahead)
  const swing = Math.sin(stride)
  oval('#00000022', left, y, size * 0.34, size * 0.07)
  pen.save()
  pen.translate(left, y - size * (hop + Math.abs(Math.cos(stride)) * 0.05))
  pen.scale(size * scene.runner, size * scene.runner)
  for (const side of [-1, 1]) {
    // The feet take turns: at swing = 1 the right one is lifted by 0.2 and the left one stays
    // down. The arms swing by up to 0.07 each way, in opposite directions.
    const lift = Math.max(0, swing * side) * 0.2
    oval(look.shade, side * 0.15, -0.16 - lift, 0.1, 0.16)
    oval(look.socks, side * 0.15, -0.05 - lift, 0.11, 0.075)
    oval(look.shade, side * 0.3, -0.5 + swing * side * 0.07, 0.08, 0.15, side * -0.5)
  }
  oval(look.fur, 0, -0.43, 0.29, 0.32)
  for (const side of [-1, 1]) ears[look.ears](look, side)
  oval(look.fur, 0, -0.92, 0.37, 0.3)
  oval(look.scarf, 0, -0.68, 0.25, 0.075)
  pen.translate(0, -0.3)
  tails[look.tail](look, swing)
  pen.restore()
}

function drawGate(lane, ahead, text, state) {
  // The lane is 0 to 2 here, while road positions run from -1 to 1 with the middle lane at 0.
  const { x, y, size } = at(lane - 1, ahead)
  const [wide, high] = [size * 0.92, size * 1.28]
  const colour = GATE_COLOURS[lane]
  const [left, top] = [x - wide / 2, y - high]
  pen.fillStyle = colour
  for (const post of [left, left + wide - size * 0.1])
    pen.fillRect(post, top + size * 0.3, size * 0.1, high - size * 0.3)
  if (state === 'closed') {
    pen.fillStyle = '#8a5a33'
    for (const bar of [0.72, 0.98]) pen.fillRect(left, top + size * bar, wide, size * 0.12)
  }
  pen.beginPath()
  pen.roundRect(left - size * 0.02, top, wide + size * 0.04, size * 0.6, size * 0.14)
  pen.fill()
  pen.beginPath()
  pen.roundRect(left + size * 0.04, top + size * 0.06, wide - size * 0.08, size * 0.48, size * 0.1)
  pen.fillStyle = state === 'chosen' ? '#fff3c4' : '#fff'
  pen.fill()
  pen.fillStyle = '#26364a'
  pen.font = `800 ${size * (text.length > 3 ? 0.3 : 0.38)}px system-ui, sans-serif`
  pen.textAlign = 'center'
  pen.textBaseline = 'middle'
  pen.fillText(text, x, top + size * 0.31)
}

/** The line where the race ends, under its banner. */
function drawFinish(ahead) {
  for (let square = 0; square < 16; square++) {
    const left = -1.6 + square * 0.2
    strip(square % 2 ? '#fff' : '#26364a', left, left + 0.2, ahead, ahead + 0.5)
    strip(square % 2 ? '#26364a' : '#fff', left, left + 0.2, ahead + 0.5, ahead + 1)
  }
  const { x, y, size } = at(0, ahead)
  pen.fillStyle = '#ff5744'
  for (const side of [-1.7, 1.6]) pen.fillRect(x + side * size, y - size * 2, size * 0.1, size * 2)
  pen.fillRect(x - size * 1.7, y - size * 2.1, size * 3.4, size * 0.6)
  pen.fillStyle = '#fff'
  pen.font = `800 ${size * 0.4}px system-ui, sans-serif`
  pen.textAlign = 'center'
  pen.textBaseline = 'middle'
  pen.fillText('终点', x, y - size * 1.79)
}

/** Coins or stars that fly up from where the fox is. */
function burst(x, count, colours) {
  const from = at(x, 0.6)
  for (let one = 0; one < count; one++) {
    const angle = Math.random() * Math.PI * 2
    const speed = scene.lane * (1 + Math.random() * 2)
    // Sparks live in screen coordinates, with speeds in pixels per second, so they don't move with
    // the road. Without colours the colour stays undefined, and drawSparks paints a coin instead.
    scene.sparks.push({
      x: from.x,
      y: from.y - from.size * 0.7,
      dx: Math.cos(angle) * speed,
      dy: Math.sin(angle) * speed - scene.lane * 2,
      colour: colours?.[one % colours.length],
      left: 0.9,
    })
  }
}

function drawSparks(seconds) {
  scene.sparks = scene.sparks.filter(({ left }) => left > 0)
  for (const spark of scene.sparks) {
    spark.left -= seconds
    spark.dy += scene.lane * 9 * seconds
    spark.x += spark.dx * seconds
    spark.y += spark.dy * seconds
    const side = scene.lane * 0.2
    if (spark.colour) oval(spark.colour, spark.x, spark.y, side * 0.25, side * 0.4, spark.left * 9)
    else pen.drawImage(things.coin, spark.x - side / 2, spark.y - side / 2, side, side)
  }
}

/** Everything that stands on the road, the farthest first. */
function drawRace(race, seconds, hasRunners = true) {
  const place = places[race.rival.place]
  const { z, lane, sum, choice, solution, stride } = race
  drawGround(place, z)
  const standing = []
  // Spots are fixed to the road every 2.5 steps, and chance depends on the spot alone, so a tree
  // keeps its picture, place and size while the fox passes. At z = 10 the spots run from 3 (at
  // 7.5) to 21 (at 52.5).
  for (let spot = Math.floor((z - 2) / 2.5); spot * 2.5 < z + 45; spot++) {
    const side = spot % 2 ? 1 : -1
    const thing = things[place.things[Math.floor(chance(spot) * place.things.length)]]
    // The same number picks the picture and the size: with four pictures, values below 0.25 are
    // exactly those that pick the first, so it alone is drawn large.
    const isTree = chance(spot) < 0.25 || place.things.length < 3
    const x = side * (2.35 + chance(spot + 0.5) * 2.4)
    standing.push([spot * 2.5 - z, (ahead) => drawThing(thing, x, ahead, isTree ? 1.9 : 1.1)])
  }
  if (sum) {
    standing.push([
      gateOf(race) - z,
      (ahead) => {
        for (const index of [0, 2, 1]) {
          // Once solution is set, gates with another number close, even the chosen one. Comparing
          // as strings lets 12 match '12'.
          const isShown = solution !== undefined && String(sum.choices[index]) !== String(solution)
          drawGate(index, ahead, String(sum.choices[index]), isShown ? 'closed' : index === choice ? 'chosen' : '')
        }
      },
    ])
  }
  standing.push([FINISH - z, drawFinish])
  if (hasRunners) {
    standing.push([
      race.rivalZ - z,
      (ahead) => drawRunner(runners[race.rival.id], 1.95, ahead, race.time * 11, race.rivalHop),
    ])
    standing.push([0, () => drawRunner(runners.fox, lane, 0, stride, race.hop)])
  }
  // Far things are painted first so that nearer ones cover them. The sort is stable and the fox is
  // added last, so it ends up on top at equal distance.
  standing.sort(([one], [other]) => other - one)
  // Things grow without bound as they near the camera at -3. At the limit of -2 they are three
  // times their size at the fox.
  for (const [ahead, draw] of standing) if (ahead > -2 && ahead < FARTHEST) draw(ahead)
  drawSparks(seconds)
}
