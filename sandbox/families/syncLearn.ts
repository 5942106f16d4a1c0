import type { Family } from '../family'

export const syncLearnFamily: Family = {
  'GET aiedu/v2/study/semesterunits': () => ({ data: { units: [] } }),
  'GET aiedu/study/partcontent': () => ({}),
  'GET aiedu/v2/study/partcontent': () => ({}),
  'GET aiedu/study/nextzsd': () => ({}),
  'GET aiedu/v2/study/unit/summary': () => ({}),
  'GET aiedu/study/testpoints': () => ({ data: { name: '', chapters: [] } }),
  'POST aiedu/learned/duration': () => ({}),
  'GET aiedu/medals': () => ({ data: { total_star_value: 0, medals: [] } }),
  'POST aiedu/reward': () => ({ data: { star_value: 0 } }),
  'GET aiedu/config': () => ({ data: { configs: [] } }),
}
