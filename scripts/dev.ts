import { demoLogin } from '../sandbox'
import { run } from './run'

console.log(`Log in with phone number ${demoLogin.phone} and code ${demoLogin.code}`)
run(`npm run chart && expo start --port ${process.env.PORT ?? 8100}`, { stdio: 'inherit' })
