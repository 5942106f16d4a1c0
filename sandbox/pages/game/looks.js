/** Preloads an image; the loading bar counts these. */
const picture = (address) => Object.assign(new Image(), { src: address })

/**
 * Keyed by the same ids as `runners`, and by the `id` of each entry in `rivals`; the fox is the
 * one head without a rival entry, since it is the child's own runner. The lobby buttons and the
 * rival's marker on the progress bar read `heads[id].src`, so a new rival needs a picture here
 * under its id, or drawing the lobby throws.
 */
const heads = {
  fox: picture('emoji/1f98a.webp'),
  turtle: picture('emoji/1f422.webp'),
  pig: picture('emoji/1f437.webp'),
  rabbit: picture('emoji/1f430.webp'),
  cat: picture('emoji/1f431.webp'),
  tiger: picture('emoji/1f42f.webp'),
}
/**
 * The `things` lists in `places` name these keys, so a name added to a place needs a picture here
 * too. One picture can serve several places: the tree stands in meadow, autumn and spring. The
 * coin is in no place's list. Loading starts as soon as this object is built, before a track is
 * chosen.
 */
const things = {
  tree: picture('emoji/1f333.webp'),
  sunflower: picture('emoji/1f33b.webp'),
  mushroom: picture('emoji/1f344.webp'),
  leaf: picture('emoji/1f341.webp'),
  rock: picture('emoji/1faa8.webp'),
  tulip: picture('emoji/1f337.webp'),
  blossom: picture('emoji/1f338.webp'),
  palm: picture('emoji/1f334.webp'),
  shell: picture('emoji/1f41a.webp'),
  cactus: picture('emoji/1f335.webp'),
  fir: picture('emoji/1f332.webp'),
  snowman: picture('emoji/26c4.webp'),
  coin: picture('emoji/1fa99.webp'),
}
/**
 * `load` in main.js waits for each of these to decode and reports progress from the list's length.
 * With 6 heads and 13 things, every decoded picture adds 95 / 19 = 5 percent. One picture that
 * fails to decode rejects the whole load. Images created elsewhere, such as the medal and the mute
 * icons, are neither waited for nor counted.
 */
const pictures = [...Object.values(heads), ...Object.values(things)]

/** How the runners look from behind. */
const runners = {
  fox: {
    fur: '#ff8a1f',
    shade: '#e8730c',
    socks: '#4a3843',
    ears: 'pointed',
    tips: '#4a3843',
    tail: 'brush',
    scarf: '#ff5744',
  },
  turtle: { fur: '#8bd450', shade: '#6fb838', socks: '#6fb838', ears: 'none', tail: 'shell', scarf: '#ffc400' },
  pig: {
    fur: '#ffb3c6',
    shade: '#f594ae',
    socks: '#d9708d',
    ears: 'pointed',
    tips: '#f594ae',
    tail: 'curl',
    scarf: '#00a2ff',
  },
  rabbit: {
    fur: '#f4f6fa',
    shade: '#dbe3ec',
    socks: '#c9d5e3',
    ears: 'long',
    tips: '#f4f6fa',
    tail: 'puff',
    scarf: '#7d5cff',
  },
  cat: {
    fur: '#ffcf5c',
    shade: '#f2b632',
    socks: '#fff3d6',
    ears: 'pointed',
    tips: '#f2b632',
    tail: 'thin',
    scarf: '#1fb978',
  },
  tiger: {
    fur: '#ffa52e',
    shade: '#5b4636',
    socks: '#fff3d6',
    ears: 'round',
    tips: '#5b4636',
    tail: 'thin',
    scarf: '#00a2ff',
  },
}

/** Track themes. `grass` and `road` alternate two shades to convey speed. */
const places = {
  meadow: {
    sky: ['#2fb2ff', '#cdeeff'],
    hills: ['#a8e58a', '#8bd96c'],
    grass: ['#7fd05f', '#76c756'],
    road: ['#f6d9a8', '#f1d09a'],
    things: ['tree', 'sunflower', 'tree', 'mushroom'],
  },
  autumn: {
    sky: ['#ffb347', '#fff0cf'],
    hills: ['#f0b04c', '#e09a35'],
    grass: ['#e8c05a', '#e0b54c'],
    road: ['#c99a6b', '#c2915f'],
    things: ['leaf', 'mushroom', 'tree', 'rock'],
  },
  spring: {
    sky: ['#8fb8ff', '#ffe9f4'],
    hills: ['#ffc9df', '#b8e59c'],
    grass: ['#a5de85', '#9bd67a'],
    road: ['#fbe6d4', '#f7dcc5'],
    things: ['blossom', 'tulip', 'tree', 'tulip'],
  },
  beach: {
    sky: ['#00a2ff', '#bff3ff'],
    hills: ['#3cc7e8', '#25b3d8'],
    grass: ['#ffe29a', '#fbd98a'],
    road: ['#f2c27a', '#edb96c'],
    things: ['palm', 'shell', 'cactus', 'palm'],
  },
  winter: {
    sky: ['#3b3f8f', '#9db8ff'],
    hills: ['#c3d4f7', '#dfe9fb'],
    grass: ['#f2f7ff', '#e6eefb'],
    road: ['#b9c9e6', '#afc1e0'],
    things: ['fir', 'snowman', 'fir', 'fir'],
  },
}

/** `pace` is how many seconds a rival takes from one gate to the next. */
const rivals = [
  { id: 'turtle', name: '慢慢', pace: 7.5, place: 'meadow' },
  { id: 'pig', name: '噜噜', pace: 6.2, place: 'autumn' },
  { id: 'rabbit', name: '跳跳', pace: 5.1, place: 'spring' },
  { id: 'cat', name: '咪咪', pace: 4.2, place: 'beach' },
  { id: 'tiger', name: '飒飒', pace: 3.5, place: 'winter' },
]
