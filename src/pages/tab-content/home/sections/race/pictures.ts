import geometry from '@/pages/assets/homepage/ranking/card-1.svg'
import arithmetic from '@/pages/assets/homepage/ranking/card-2.svg'
import problems from '@/pages/assets/homepage/ranking/card-3.svg'
import number0 from '@/pages/assets/homepage/ranking/number-0.svg'
import number1 from '@/pages/assets/homepage/ranking/number-1.svg'
import number2 from '@/pages/assets/homepage/ranking/number-2.svg'
import number3 from '@/pages/assets/homepage/ranking/number-3.svg'
import number4 from '@/pages/assets/homepage/ranking/number-4.svg'
import number5 from '@/pages/assets/homepage/ranking/number-5.svg'
import number6 from '@/pages/assets/homepage/ranking/number-6.svg'
import number7 from '@/pages/assets/homepage/ranking/number-7.svg'
import number8 from '@/pages/assets/homepage/ranking/number-8.svg'
import number9 from '@/pages/assets/homepage/ranking/number-9.svg'

/** The star pool is written digit by digit. */
export const digits = [number0, number1, number2, number3, number4, number5, number6, number7, number8, number9]

/** In the order of the subject codes. */
export const topicCards = [geometry, arithmetic, problems]
