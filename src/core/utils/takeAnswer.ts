/** For an effect: hands on what a request brings, until the effect ends. One that fails changes nothing. */
export function takeAnswer<Answer>(request: Promise<Answer>, take: (answer: Answer) => void) {
  let isWanted = true
  request.then((answer) => isWanted && take(answer)).catch(() => {})
  return () => {
    isWanted = false
  }
}
