import { getRandomValues, randomUUID } from 'expo-crypto'

// Hermes has no cryptographically secure random source.
const host = globalThis as { crypto?: object }
host.crypto ??= { getRandomValues, randomUUID }
