/** The axis of gesture events along which the app's left-to-right runs. */
export const dragAxis = (): 'x' | 'y' => 'x'

/** `x` and `y` of gesture events, where they come in the window's units. A phone tells them in the view's. */
export const placeInWindow: string[] = []
