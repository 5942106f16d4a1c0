export { EntryGate as App } from './EntryGate'
