import { type Family, refuse } from '../family'

export const wrongQuestionFamily: Family = {
  'GET wrong/month_list': () => ({ month_list: [] }),
  'GET wrong/month_list_new': () => ({ month_list: [] }),
  'GET wrong/history': () => ({ history: [] }),
  'GET wrong/wrong_list_new': () => ({ wrong_list: [] }),
  'GET wrong/wrong_statistics_new': () => ({
    resolved: 0,
    unresolved: 0,
    distribution: { sum: 0, classification: [] },
  }),
  'GET wrong/high_frequency_fallible_new': () => ({}),
  'GET wrong/wrong_rank_list': () => ({ wrong_rank_list: [] }),
  'GET ai/knowledge_info': () => refuse(404, 4040002, '没有找到这个知识点'),
}
