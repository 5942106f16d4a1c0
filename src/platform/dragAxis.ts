/** The axis of gesture events along which the app's left-to-right runs. */
export const dragAxis = (): 'x' | 'y' => 'x'
