/** Whether `time` is less than `ms` ago. After the clock was set back, what lies in its future is old. */
export const isRecent = (time: number, ms: number) => Math.abs(Date.now() - time) < ms
