import { getRandomValues, randomUUID } from 'expo-crypto'

// Hermes has no randomness of its own that keys may be made of.
const host = globalThis as { crypto?: object }
host.crypto ??= { getRandomValues, randomUUID }
