import { type Book, gradePosition } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'

/** Opens the practice of a knowledge point that a test has rated. */
export const practisePoint = (zsd: string, book: Book, unitid: number) =>
  navigate('webContent', { zsd, ...gradePosition(book), unitid, practisetype: 0, source: 'unitTestReport' })
