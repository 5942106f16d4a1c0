import { mkdirSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { animations } from '../src/animations/generator'
import { compile } from '../src/animations/generator/document'
import type { Picture } from '../src/animations/generator/pictures'
import { encode } from '../src/animations/generator/png'
import { findChromium } from './chromium'

/** What an SVG file looks like at this size, four bytes for each pixel. */
async function paint({ svg, width, height }: { svg: string; width: number; height: number }) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const context = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D
  context.drawImage(image, 0, 0, width, height)
  return [...context.getImageData(0, 0, width, height).data]
}

/** Writes the documents that the app plays, and the pictures that one of them finds in the app host. */
async function write() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage()
  const files = new Map<Picture, Buffer>()
  for (const picture of Object.values(animations).flatMap(({ pictures }) => pictures)) {
    if (files.has(picture)) continue
    const [width, height] = [picture.w, picture.h].map((length) => Math.round(length * (picture.density ?? 1))) as [number, number]
    files.set(picture, encode(await page.evaluate(paint, { svg: picture.svg, width, height }), width, picture))
  }
  await browser.close()

  mkdirSync('host/lottie', { recursive: true })
  for (const [{ file }, data] of files) if (file) writeFileSync(`host/lottie/${file}`, data)
  for (const [name, animation] of Object.entries(animations)) {
    const document = compile(animation, (picture) => files.get(picture) as Buffer)
    writeFileSync(`src/animations/documents/${name}.json`, JSON.stringify(document))
  }
}

write()
