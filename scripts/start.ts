import { mkdirSync } from 'node:fs'
import { buildWebApp } from './run'
import { LOGINS, startServer, tellCode, tellQrOrder, WEB_APP } from './server'

async function start() {
  const port = Number(process.env.PORT ?? 8100)
  // The server starts before the build, and would warn about a missing folder.
  mkdirSync(WEB_APP, { recursive: true })
  const server = await startServer(port, { onCode: tellCode, onQrOrder: tellQrOrder })

  console.log('Building the app…')
  const { ok, output } = await buildWebApp(WEB_APP)
  if (!ok) throw new Error(output)
  console.log(`\n  ${server.origin}\n${LOGINS}`)
}

start().catch((error) => {
  const isTaken = error.code === 'EADDRINUSE'
  console.error(isTaken ? `Port ${error.port} is taken. Choose another one: PORT=8200 npm start` : error.message)
  process.exit(1)
})
