export type PaySuccessParams = {
  /** The package's name. */
  type: string
  /** Only analytics reads it. */
  price?: number | string
  /** The package's renewal price, if it has one. */
  isSign?: number | string
}

export type CoursePayParams = {
  /** `price` is in fen, times are in seconds. */
  courseInfo: {
    course_id: number
    course_name: string
    course_pack_name?: string
    class_id: number
    student_id?: string | number
    price?: number
    start_time?: number
    end_time?: number
  }
  isOfficial?: boolean
}

export type CourseQrcodePayParams = {
  isOfficial?: boolean
  code_url: string
  end_pay_time: string
  out_trade_no: string
  /** In yuan. */
  price: number
  time_section: string
  course_name: string
}

export type CoursePaySuccessParams = { isOfficial?: boolean; courseInfo?: { class_name?: string }; class_id?: number }
