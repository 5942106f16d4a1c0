type Topic = { name: string; module: string; desc: string; lessons: [name: string, time: string][] }

/** `cover` names a picture of the resource host. Prices in fen. */
export type Course = {
  id: number
  name: string
  desc: string
  cover: string
  price: number
  level: string
  topics: Topic[]
}

const MINUTES = ['07:40', '08:15', '06:50', '09:05'] as const
const timed = (...names: string[]) =>
  names.map((name, index): [string, string] => [name, MINUTES[index % MINUTES.length] ?? MINUTES[0]])

export const formalCourse: Course = {
  id: 201,
  name: '三年级数学思维课',
  desc: '四个专题，每天一节小课：先看懂，再自己做。',
  cover: 'course-thinking',
  price: 39900,
  level: '三年级',
  topics: [
    {
      name: '算得又快又准',
      module: '计算',
      desc: '学会先看一看数字的特点，再动笔算。',
      lessons: timed('凑成整十整百', '加减法里搬一搬', '25和4是好朋友'),
    },
    {
      name: '画线段图解应用题',
      module: '应用题',
      desc: '读不懂的题，画出来就懂了。',
      lessons: timed('谁比谁多', '一共有几份', '和倍问题', '差倍问题'),
    },
    {
      name: '周长的秘密',
      module: '图形',
      desc: '从围栏到拼图，弄清楚“一周有多长”。',
      lessons: timed('绕着走一圈', '缺一个角的长方形', '拼在一起，周长变了吗'),
    },
    {
      name: '种树里的数学',
      module: '应用题',
      desc: '间隔、锯木头、爬楼梯，其实是同一道题。',
      lessons: timed('两头都种树', '锯木头和爬楼梯', '围成一圈种树'),
    },
  ],
}

export const topicCourses: Course[] = [
  {
    id: 301,
    name: '巧算大本营',
    desc: '口算不再掰手指，六个小窍门一次学会。',
    cover: 'course-sums',
    price: 2900,
    level: '2～4年级',
    topics: [
      {
        name: '加减巧算',
        module: '计算',
        desc: '看见9就想到10。',
        lessons: timed('加9减9的窍门', '一排数怎样加得快', '找一个基准数'),
      },
      {
        name: '乘法巧算',
        module: '计算',
        desc: '拆一拆，乘法变简单。',
        lessons: timed('乘11有规律', '把5变成10的一半', '拆开再相乘'),
      },
    ],
  },
  {
    id: 302,
    name: '图形变变变',
    desc: '剪一剪、折一折，空间感是玩出来的。',
    cover: 'course-shapes',
    price: 2900,
    level: '1～3年级',
    topics: [
      {
        name: '平面图形',
        module: '图形',
        desc: '一张纸能剪出多少种形状？',
        lessons: timed('对折剪出来的花', '七巧板拼小狐狸', '数一数有几个三角形'),
      },
      {
        name: '搭积木',
        module: '图形',
        desc: '换一个方向看，样子就变了。',
        lessons: timed('从上面看是什么样', '藏起来的积木'),
      },
    ],
  },
  {
    id: 303,
    name: '小侦探学推理',
    desc: '排除、假设、列表格，像侦探一样想问题。',
    cover: 'course-logic',
    price: 3900,
    level: '3～5年级',
    topics: [
      {
        name: '谁说了真话',
        module: '逻辑',
        desc: '把线索写下来，答案自己会出现。',
        lessons: timed('一条一条排除', '用表格帮忙', '假如他说的是真的', '四格数独'),
      },
    ],
  },
]

export const trialCourse = {
  ...formalCourse,
  id: 101,
  name: '五天数学思维体验课',
  desc: '每天十分钟，连上五天，看看孩子喜不喜欢。',
  price: 990,
  topics: [
    {
      name: '五天体验',
      module: '思维',
      desc: '每天一个好玩的数学问题。',
      lessons: timed('火柴棒算式', '分披萨分出来的分数', '地铁上的加减法', '日历里的规律', '巧分一块巧克力'),
    },
  ],
} satisfies Course

export const trialQuestions = [
  { q: '孩子上几年级适合？', a: '二年级到四年级都可以。不用提前学，会一百以内的加减法就行。' },
  { q: '错过一天怎么办？', a: '开放以后随时都能看，也能反复看。' },
  { q: '不喜欢可以退吗？', a: '第一节课开始以前可以全部退还，请联系客服。' },
]
