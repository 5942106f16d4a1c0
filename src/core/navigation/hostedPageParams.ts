/** Route `webContent`. `type` selects the page; without it `zsd`, `test` or `questionId` does, in that order. */
export type WebContentParams = {
  type?: 'feedBack' | 'activity' | 'wrongNote' | 'newUserTest'
  activityUrl?: string
  questionId?: string | number
  /** For a wrong question: 1 opens the "check" replay, anything else the "take" replay. */
  status?: number
  /** The child's own answer, for the answer check. */
  answer?: string | null
  term?: number
  /** The knowledge point to practise. */
  zsd?: string
  grade?: number
  updown?: number
  publisher?: number
  unitid?: number
  /** 0 after-class check, 1 thinking-advance exercise. */
  practisetype?: number
  /** The video that the practice follows. */
  videoname?: string
  videonumber?: string | number
  source?: string
  /** Passed on to the page as `prType`. */
  pType?: unknown
  from?: string
  test?: boolean
  /** 1006 unit test, 1007 mid-term test, 1008 and 1021 final tests. */
  evaluate_id?: number

  // Passed by callers; the screen doesn't read them.
  feedPage?: string
  activeDay?: unknown
  fromPlan?: unknown
  planTest?: unknown
  testName?: string
  percent?: unknown
}

/** Route `webContentVideo`. `type` selects the page; without it `do_type` or `preview_id` does. */
export type WebContentVideoParams = {
  type?: 'share' | 'wrongNote' | 'wrongPreview' | 'rankJx' | 'doubleTwelve'
  do_type?: number
  name_id?: string | number
  /** Shows the solutions instead of letting the child answer. */
  isJx?: boolean
  /** The position of the question to show. */
  index?: number

  // Course practice
  class_id?: string | number
  course_pack_type?: string
  course_pack_id?: string | number
  special_name?: string
  is_new_user_video?: boolean

  // Sync-class question sets
  chapter_name?: string
  part_name?: string
  star_num?: number
  /** Spelt this way by every caller; `testing_point` belongs to the preview. */
  testing_poing?: string | boolean
  report_type?: unknown
  wrong_types?: unknown

  // Tests
  start_id?: string | number
  unit_name?: string
  isNew?: unknown
  /** Truthy for the newer test page. */
  new_test?: unknown

  // Wrong questions
  /** 1 while unresolved. */
  status?: number
  answer?: string | null
  id?: string | number
  questionId?: string | number
  /** Truthy when opened from the home ranking. */
  ranking?: unknown

  // Preview of a testing point
  preview_id?: string | number
  testing_point?: string

  // Passed by callers; the screen doesn't read them.
  isOfficial?: boolean
  hideLoading?: boolean
}

/** `injectedJavaScript` runs in the page together with the start script. */
type FullPageParams = { injectedJavaScript?: string }

export type WebUrlParams = FullPageParams & { webUrl?: string }

export type PayCenterParams = FullPageParams & { sourcePage?: string }

export type CourseAdvViewParams = WebUrlParams & { courseInfo?: object }
