declare module '*.webp' {
  const picture: number
  export default picture
}

declare module '*.svg' {
  const picture: number
  export default picture
}

declare module '*.wav' {
  const sound: number
  export default sound
}
