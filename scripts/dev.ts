import { run } from './run'
import { LOGINS } from './server'

console.log(LOGINS)
run(`npm run chart && expo start --port ${process.env.PORT ?? 8100}`, { stdio: 'inherit' })
