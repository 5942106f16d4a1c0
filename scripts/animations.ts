/*
 * Paints the pictures of the animations in a Chromium page, then writes the generated documents to
 * disk. The PNG bytes pass through one map keyed by picture: first the browser fills it, then the
 * PNG files and the compiled documents are both made from it. The browser is closed before any
 * file is written.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { animations } from '../src/animations/generator'
import { compile } from '../src/animations/generator/document'
import type { Picture } from '../src/animations/generator/pictures'
import { encode } from '../src/animations/generator/png'
import { findChromium } from './chromium'

/** Rasterises a picture's SVG to RGBA bytes. Runs in the browser page. */
async function paint({ svg, w, h }: Picture) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const context = new OffscreenCanvas(w, h).getContext('2d') as OffscreenCanvasRenderingContext2D
  context.drawImage(image, 0, 0)
  // Spread into a plain array, so that the bytes reach Node as ordinary numbers, four for each
  // pixel.
  return [...context.getImageData(0, 0, w, h).data]
}

/** Writes the Lottie documents, and the PNG files that ship in host/lottie instead of inside a document. */
async function write() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage()
  const files = new Map<Picture, Buffer>()
  for (const picture of Object.values(animations).flatMap(({ pictures }) => pictures)) {
    // Animations can share a picture object, which is then painted and encoded once.
    if (files.has(picture)) continue
    files.set(picture, encode(await page.evaluate(paint, picture), picture))
  }
  await browser.close()

  mkdirSync('host/lottie', { recursive: true })
  // A picture without a `file` gets no PNG here; its bytes go only to `compile`, through the
  // callback below.
  for (const [{ file }, data] of files) if (file) writeFileSync(`host/lottie/${file}`, data)
  for (const [name, animation] of Object.entries(animations)) {
    const document = compile(animation, (picture) => files.get(picture) as Buffer)
    writeFileSync(`src/animations/documents/${name}.json`, JSON.stringify(document))
  }
}

write()
