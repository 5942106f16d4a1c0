/**
 * The lessons that courses are made of, one for each recording in `lessons/scripts.ts` and named after it. `point` is
 * the knowledge point that its practice asks about; `gain` is what the course page promises of it.
 */
const library = {
  连加与连减: { point: '巧算连加', gain: '一眼找出能凑整的两个数，连加连减不用列竖式。' },
  混合运算: { point: '乘加混合运算', gain: '知道先算什么、再算什么，明白小括号的用处。' },
  乘除法口算: { point: '整十数乘一位数', gain: '把整十数看成几个十，用口诀就能算出来。' },
  多位数乘一位数: { point: '乘一位数的进位乘法', gain: '从个位乘起，满几十就进几。' },
  认识小数: { point: '小数与几元几角', gain: '看得懂价签，会把几元几角写成小数。' },
  画图解应用题: { point: '求一个数的几倍', gain: '把“几倍”画成几份，先求出一份是多少。' },
  间隔问题: { point: '植树问题', gain: '先数间隔再看两头，种树和锯木头都会算。' },
  '年、月、日': { point: '大月和小月的日历', gain: '分清大月、小月和2月，会用24时计时法。' },
  观察物体: { point: '从三个方向看到的图形', gain: '明白站的位置不同，看到的样子也不同。' },
  周长: { point: '长方形的周长', gain: '会算长方形和正方形的一周有多长。' },
  加法和减法: { point: '10以内的加减法', gain: '分得清合起来和去掉，会看着图列算式。' },
  凑十法: { point: '凑十法', gain: '9加几、8加几不用掰手指，先凑成十再算。' },
  认识钟表: { point: '钟面上的整时', gain: '自己会看钟，知道几时起床、几时上学。' },
  乘法口诀: { point: '乘法口诀表', gain: '明白口诀从哪里来，一句口诀会算乘法和除法。' },
  图形的面积: { point: '平行四边形的面积', gain: '剪一剪、拼一拼，自己推出面积公式。' },
  认识分数: { point: '同分母分数加减', gain: '知道分数从哪里来，会算简单的分数加减。' },
  解方程: { point: '解方程（一）', gain: '像天平一样，两边一起变，找出x是几。' },
  小侦探学推理: { point: '简单的推理', gain: '先写下确定的线索，再一条一条排除。' },
}

/** `method` is the technique that the topic teaches. */
type Topic = { name: string; module: string; desc: string; method: string; lessons: (keyof typeof library)[] }

/** `cover` names a picture of the resource host. Prices in fen. */
export type Course = {
  /**
   * `lessonsIn` puts this in front of the ids it makes, as in "304-1", so two courses with one id
   * would give their lessons the same ids. A course that spreads another one has to set its own.
   */
  id: number
  name: string
  desc: string
  cover: string
  price: number
  /** The first and the last grade that it is meant for. */
  grades: [number, number]
  /**
   * Order counts: `lessonsIn` numbers the lessons straight through all topics, and `coinPriceOf`
   * looks at the first topic alone. Putting a topic or lesson in the middle renumbers those behind
   * it.
   */
  topics: Topic[]
}

/** "三年级", "2～4年级". */
export const levelOf = ({ grades: [first, last] }: Course) =>
  first === last ? `${'一二三四五六'[first - 1]}年级` : `${first}～${last}年级`

/**
 * One object stands in `lowerGrades`, trial 102 and course 305, so an edit here shows in all
 * three. As the first topic of each, its two lessons also set their coin price: 2 × 40 = 80.
 */
const counting: Topic = {
  name: '小手算得快',
  module: '计算',
  desc: '数小兔、装鸡蛋，先看图，再列算式。',
  method: '看图列式',
  lessons: ['加法和减法', '凑十法'],
}

/**
 * Shared by `lowerGrades`, trial 102 and course 306. In the first two it follows `counting`, whose
 * two lessons come first, so here 观察物体 is "202-3" and "102-3", but "306-1" in the course that has
 * this topic alone.
 */
const looking: Topic = {
  name: '睁大眼睛看',
  module: '观察',
  desc: '看礼物盒、看钟面、找线索，眼睛也会学数学。',
  method: '观察比较',
  lessons: ['观察物体', '认识钟表', '小侦探学推理'],
}

/**
 * Shared by `upperGrades`, trial 103 and course 307, and the first topic in each. A third lesson
 * here would raise their coin price from 80 to 120 and move the ids of `algebra` in the first two.
 */
const shapes: Topic = {
  name: '图形会变形',
  module: '图形',
  desc: '剪一剪、拼一拼，换个方向看一看。',
  method: '动手操作',
  lessons: ['图形的面积', '观察物体'],
}

/**
 * Shared by `upperGrades`, trial 103 and course 308. Trial 103 counts on its three lessons to
 * reach five days together with the two of `shapes`.
 */
const algebra: Topic = {
  name: '从分数到方程',
  module: '计算',
  desc: '分比萨、看天平，弄懂分数和x。',
  method: '画图法',
  lessons: ['认识分数', '解方程', '混合运算'],
}

/**
 * Shared by `thirdGrade`, `upperGrades` and course 309, at a different place in each: 画图解应用题 is
 * "201-5", "203-6" and "309-1".
 */
const drawing: Topic = {
  name: '画一画就懂了',
  module: '应用题',
  desc: '读不懂的题，画出来就懂了。先找到“一份”是多少，再看看一共有几份、有几个间隔，和倍问题与植树问题就都难不倒你了。',
  method: '画图法',
  lessons: ['画图解应用题', '间隔问题'],
}

/**
 * Also the base that `lowerGrades`, `upperGrades` and trial 101 spread, so a new cover reaches
 * them, and a new price reaches the two formal courses. Its topics hold 4 + 2 + 2 + 3 lessons,
 * which gives the ids "201-1" to "201-11".
 */
const thirdGrade: Course = {
  id: 201,
  name: '三年级数学思维课',
  desc: '每天一节小课，先看懂，再动手。',
  cover: 'course-thinking',
  price: 39900,
  grades: [3, 3],
  topics: [
    {
      name: '算得又快又准',
      module: '计算',
      desc: '学会先看一看数字的特点，再动笔算。',
      method: '凑整法',
      lessons: ['连加与连减', '乘除法口算', '多位数乘一位数', '混合运算'],
    },
    drawing,
    {
      name: '图形的秘密',
      module: '图形',
      desc: '绕着花坛走一圈，围着礼物盒看一看。',
      method: '动手操作',
      lessons: ['周长', '观察物体'],
    },
    {
      name: '身边的数学',
      module: '思维',
      desc: '日历、价签和猜水果的游戏里，都有数学。',
      method: '观察比较',
      lessons: ['年、月、日', '认识小数', '小侦探学推理'],
    },
  ],
}

/**
 * Only the cover and the price still come from `thirdGrade`; the properties after the spread
 * replace the rest. The spread has to stay first, or it would put the third grade's values back.
 */
const lowerGrades: Course = {
  ...thirdGrade,
  id: 202,
  name: '低年级数学思维课',
  desc: '每天一节小课，边看边玩。',
  grades: [1, 2],
  topics: [
    counting,
    looking,
    { name: '几个几是多少', module: '乘法', desc: '数草莓，认识乘法。', method: '看图列式', lessons: ['乘法口诀'] },
  ],
}

/**
 * Keeps the cover and the price of 39900 from `thirdGrade`, like `lowerGrades`. A field added to
 * `thirdGrade` later is taken over here too unless it is set again.
 */
const upperGrades: Course = {
  ...thirdGrade,
  id: 203,
  name: '高年级数学思维课',
  desc: '每天一节小课，先画图再列式。',
  grades: [4, 6],
  topics: [shapes, algebra, drawing],
}

/**
 * From the youngest to the oldest. The ranges 1 to 2, 3 and 4 to 6 neither overlap nor leave a
 * gap, so a grade from 1 to 6 belongs to exactly one of these courses.
 */
export const formalCourses = [lowerGrades, thirdGrade, upperGrades]

/** The app prices a topic course by the size of the selected lesson's topic, so a course's topics are of one size. */
export const topicCourses: Course[] = [
  {
    id: 301,
    name: '巧算大本营',
    desc: '口算不再掰手指，六个小窍门一次学会。',
    cover: 'course-sums',
    price: 2900,
    grades: [2, 4],
    topics: [
      {
        name: '加减巧算',
        module: '计算',
        desc: '先凑整、看顺序、对齐小数点，加减不出错。',
        method: '凑整法',
        lessons: ['连加与连减', '混合运算', '认识小数'],
      },
      {
        name: '乘除巧算',
        module: '计算',
        desc: '拆一拆、画一画，乘除变简单。',
        method: '拆数法',
        lessons: ['乘除法口算', '多位数乘一位数', '画图解应用题'],
      },
    ],
  },
  {
    id: 302,
    name: '图形变变变',
    desc: '看一看、量一量，空间感是玩出来的。',
    cover: 'course-shapes',
    price: 2900,
    grades: [3, 4],
    topics: [
      {
        name: '看一看，量一量',
        module: '图形',
        desc: '换个方向看一看，沿着边线量一量。',
        method: '动手操作',
        lessons: ['观察物体', '周长', '间隔问题'],
      },
    ],
  },
  {
    id: 303,
    name: '小侦探学推理',
    desc: '找线索、排除、找规律，像侦探一样想问题。',
    cover: 'course-logic',
    price: 3900,
    grades: [3, 5],
    topics: [
      {
        name: '顺着线索想',
        module: '逻辑',
        desc: '把线索写下来，答案自己会出现。',
        method: '排除法',
        lessons: ['小侦探学推理', '间隔问题', '年、月、日', '观察物体'],
      },
    ],
  },
  {
    id: 304,
    name: '生活里的应用题',
    desc: '逛超市、分水果，把故事变成算式。',
    cover: 'course-stories',
    price: 2900,
    grades: [2, 4],
    topics: [
      {
        name: '故事里的数学',
        module: '应用题',
        desc: '先画一画，再列算式。',
        method: '画图法',
        lessons: ['画图解应用题', '认识小数', '混合运算'],
      },
    ],
  },
  {
    id: 305,
    name: '凑十小火车',
    desc: '看着小兔和鸡蛋，学会加法和减法。',
    cover: 'course-sums',
    price: 1900,
    grades: [1, 2],
    topics: [counting],
  },
  {
    id: 306,
    name: '小眼睛看世界',
    desc: '礼物盒、钟面和线索里，都有数学。',
    cover: 'course-shapes',
    price: 2900,
    grades: [1, 2],
    topics: [looking],
  },
  {
    id: 307,
    name: '图形剪拼屋',
    desc: '公式不用背，剪一剪就知道。',
    cover: 'course-shapes',
    price: 1900,
    grades: [5, 6],
    topics: [shapes],
  },
  {
    id: 308,
    name: '分数和方程',
    desc: '分一分、称一称，难题变简单。',
    cover: 'course-sums',
    price: 2900,
    grades: [5, 6],
    topics: [algebra],
  },
  {
    id: 309,
    name: '画图解难题',
    desc: '和倍问题、植树问题，一画就懂。',
    cover: 'course-stories',
    price: 1900,
    grades: [5, 6],
    topics: [drawing],
  },
]

/** The ready-made accounts own this course from the start. */
export const STARTER_COURSE = 304

/**
 * Spread after a formal course, so that this name, description and price win while the cover and
 * the grades stay those of the formal course. It has no `id`: a trial that forgot its own would
 * keep the formal course's.
 */
const trial = {
  name: '五天数学思维体验课',
  desc: '每天一节，连上五天。',
  price: 990,
}

/**
 * Each trial has five lessons, one for each day that `trial` promises: 2 + 3, 3 + 2 and 2 + 3.
 * Changing the length of a shared topic such as `looking` breaks that. The order follows the
 * grades, not the ids.
 */
export const trialCourses: Course[] = [
  { ...lowerGrades, ...trial, id: 102, topics: [counting, looking] },
  {
    ...thirdGrade,
    ...trial,
    id: 101,
    topics: [
      {
        name: '算式里的小魔术',
        module: '计算',
        desc: '面包、苹果和图书角里都藏着算式。每天一个好玩的问题，先猜一猜，再算一算。',
        method: '先猜再算',
        lessons: ['混合运算', '画图解应用题', '连加与连减'],
      },
      {
        name: '生活里的规律',
        module: '思维',
        desc: '翻翻日历，数数小树，学会从熟悉的东西里发现规律。',
        method: '观察比较',
        lessons: ['年、月、日', '间隔问题'],
      },
    ],
  },
  { ...upperGrades, ...trial, id: 103, topics: [shapes, algebra] },
]

/** A course's lessons in order. `id` is that of the lesson's video. */
export const lessonsIn = ({ id, topics }: Course) =>
  topics
    .flatMap((topic) => topic.lessons.map((name) => ({ topic, name, ...library[name] })))
    .map((lesson, at) => ({ ...lesson, id: `${id}-${at + 1}` }))

/**
 * 40 for each lesson of the first topic, at most 300: three lessons cost 120, and from eight on
 * the limit holds, as 320 becomes 300. A course without topics costs 0.
 */
export const coinPriceOf = ({ topics }: Course) => Math.min(40 * (topics[0]?.lessons.length ?? 0), 300)

/**
 * Made for each course because the first answer contains its grades: [2, 4] reads "适合2～4年级", and
 * [3, 3] reads "适合三年级". The other two answers are the same for every course.
 */
export const questionsAbout = (course: Course) => [
  { q: '孩子上几年级适合？', a: `适合${levelOf(course)}，不用提前学。` },
  { q: '错过一天怎么办？', a: '开放以后随时都能看，也能反复看。' },
  { q: '不喜欢可以退吗？', a: '第一节课开始以前可以全部退还，请联系客服。' },
]
