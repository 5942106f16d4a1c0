/*
 * Fixed lists for a child's learning: the numbers of editions and terms, the medal ranks,
 * quotations and the questions of the first login. Nothing is computed here, and no list depends
 * on another. The ranks and the login questions are typed by the app's own API, so a change of
 * shape there shows up when compiling. The ranks rise from 0 to 100, so even a child who has
 * completed nothing has one.
 */
import type { InterestTags, MedalRank } from '../../src/core/api'

/**
 * The numbers have gaps, so an edition can't be worked out from its place in the list.
 */
export const EDITIONS = [1, 2, 255, 256, 257, 258, 259]
export const TERMS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]

/** Medal ranks; `required` is the percentage of the term's knowledge points completed. */
export const medals: MedalRank[] = [
  { name: '数学新芽', required: 0 },
  { name: '计算小能手', required: 10 },
  { name: '解题小侦探', required: 30 },
  { name: '思维小达人', required: 50 },
  { name: '数学小博士', required: 75 },
  { name: '数学小院士', required: 100 },
]

export const quotes = [
  { name: '华罗庚', text: '聪明在于勤奋，天才在于积累。' },
  { name: '陈省身', text: '数学好玩。' },
  { name: '高斯', text: '数学是科学的皇后。' },
  { name: '康托尔', text: '数学的本质在于它的自由。' },
  { name: '希尔伯特', text: '我们必须知道，我们终将知道。' },
  { name: '伽利略', text: '自然这本大书，是用数学的语言写成的。' },
]

/** Questions of the first login: parents are asked those under "child", children those under "parent". */
export const interests: Record<'child' | 'parent', InterestTags[]> = {
  child: [
    {
      question: '您希望孩子在哪些方面得到提高？',
      interest_tags: [
        { code: 'calculation', txt: '计算又快又准' },
        { code: 'application', txt: '读懂应用题' },
        { code: 'geometry', txt: '图形与空间' },
        { code: 'habit', txt: '养成学习习惯' },
        { code: 'mistakes', txt: '弄懂错题' },
        { code: 'advance', txt: '拓展思维' },
      ],
    },
  ],
  parent: [
    {
      question: '你想学会什么本领？',
      interest_tags: [
        { code: 'calculation', txt: '算得又快又准' },
        { code: 'application', txt: '会做应用题' },
        { code: 'geometry', txt: '玩转图形' },
        { code: 'games', txt: '闯关做游戏' },
        { code: 'mistakes', txt: '不再错第二次' },
        { code: 'advance', txt: '挑战难题' },
      ],
    },
  ],
}
