/**
 * A function that any module may call and that a higher room fills in later:
 * `const showLoading = lateBound<(text: string) => void>()`, then `showLoading.is(draw)`.
 * Until somebody has filled it in, a call does nothing.
 */
export function lateBound<Call extends (...args: never[]) => unknown>() {
  let bound: Call | undefined
  const call = (...args: Parameters<Call>) => bound?.(...args) as ReturnType<Call> | undefined
  /** Fills the function in; the returned function takes it out again, unless another has taken its place. */
  call.is = (next: Call) => {
    bound = next
    return () => {
      if (bound === next) bound = undefined
    }
  }
  return call
}
