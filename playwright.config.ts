import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium'

const touch = { isMobile: true, hasTouch: true }

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // A percentage would count cores that this process may not use.
  workers: Math.max(1, Math.floor(availableParallelism() * 0.75)),
  forbidOnly: Boolean(process.env.CI),
  // One that needed its second try is named in the output.
  retries: 1,
  // A busy machine may take longer; one that isn't never waits for it.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  use: {
    // The sandbox's days are China's. In another zone the browser's "today" differs from it for part of each day.
    timezoneId: 'Asia/Shanghai',
    launchOptions: { executablePath: findChromium() },
    trace: { mode: 'on-first-retry', screenshots: false },
  },
  projects: [
    { name: 'phone', use: { ...touch, viewport: { width: 375, height: 812 } } },
    { name: 'tablet', use: { ...touch, viewport: { width: 768, height: 1024 } } },
  ],
})
