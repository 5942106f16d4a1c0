/** What the practice of a course lesson asks about. `points` are topics, as `questionsFor` takes them. */
type Lesson = { name: string; term: number; points: string[] }

const sources: ((videoId: string) => Lesson | undefined)[] = []

/** Course lessons stand in no textbook: their owner tells what the practice of a lesson's video asks about. */
export const describeLessons = (source: (videoId: string) => Lesson | undefined) => sources.push(source)

export const lessonOf = (videoId: string) => sources.map((source) => source(videoId)).find(Boolean)
