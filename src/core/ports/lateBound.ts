/**
 * A function that any module may call and that a higher layer implements later: `const showLoading = lateBound<(text:
 * string) => void>()`, then `showLoading.is(implementation)`. Until then, a call does nothing.
 */
export function lateBound<Call extends (...args: never[]) => unknown>() {
  let bound: Call | undefined
  const call = (...args: Parameters<Call>) => bound?.(...args) as ReturnType<Call> | undefined
  /** Binds the implementation. The returned function unbinds it, unless another has replaced it. */
  call.is = (next: Call) => {
    bound = next
    return () => {
      if (bound === next) bound = undefined
    }
  }
  return call
}
