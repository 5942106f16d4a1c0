export { phone as deviceFacts } from './phone'
