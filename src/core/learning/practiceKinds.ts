// The `do_type` values that more than one area uses.

export const PART_PRACTICE = 1001
export const LESSON_PRACTICE = 2002
export const UNIT_TEST = 2003
