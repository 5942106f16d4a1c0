/*
 * Checks that the committed Lottie documents equal what the generator builds, and that their
 * declared sizes are true. No picture is drawn again: the committed PNG bytes are looked up by a
 * mark stored inside them and handed to `compile`. The resulting JSON text is then compared with
 * the file.
 */
import { readdirSync, readFileSync } from 'node:fs'
import type { AnimationDocument } from '@/platform/animationPlayer'
import * as stored from '.'
import { animations } from './generator'
import { compile } from './generator/document'
import { markOf } from './generator/png'

const files = readdirSync('src/animations/documents')
const read = (file: string) => readFileSync(`src/animations/documents/${file}`, 'utf8')

test('the committed documents match the output of the generator', () => {
  const pictures = [
    ...files.flatMap((file) =>
      (JSON.parse(read(file)) as AnimationDocument).assets.map(({ p }) => Buffer.from(p.split(',')[1] ?? '', 'base64')),
    ),
    ...readdirSync('host/lottie').map((file) => readFileSync(`host/lottie/${file}`)),
  ]
  const byMark = new Map(pictures.map((data) => [data.toString('latin1').match(/Source\0(\w{16})/)?.[1], data]))

  const outdated = Object.entries(animations).filter(([name, animation]) => {
    const isDrawn = animation.pictures.every((picture) => byMark.has(markOf(picture)))
    // A function, so that compiling waits until all marks are found; a missing embedded picture
    // would make `Buffer.from` throw.
    const document = () => compile(animation, (picture) => byMark.get(markOf(picture)) as Buffer)
    return !isDrawn || JSON.stringify(document()) !== read(`${name}.json`)
  })
  expect(outdated.map(([name]) => `${name}: npm run animations`)).toEqual([])
  // The comparison above starts from the generator's names, so this count is what catches a
  // leftover document.
  expect(files).toHaveLength(Object.keys(animations).length)
})

test('the declared size of each document matches its file', async () => {
  const { scoreAnimations, ...named } = stored
  for (const { w, h, load } of [...Object.values(named), ...scoreAnimations])
    expect((await load()).default).toMatchObject({ w, h })
})
