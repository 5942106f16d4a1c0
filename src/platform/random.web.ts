// A browser brings `crypto.getRandomValues` with it.
export {}
