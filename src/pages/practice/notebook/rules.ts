import type { NewWrongQuestion, WrongQuestion, WrongStatistics } from '@/core/api'
import { termLabels } from '@/core/learning/bookLabels'
import type { StackEntry } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { twoDigits } from '@/core/utils/format'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** The two question banks give these opposite codes, so the notebook goes by names. */
export type Status = 'all' | 'conquered' | 'leftOver'

export type Row = {
  title: string
  time: string
  grade: string
  half: string
  isConquered: boolean
  action: string
  target: Extract<StackEntry, { name: 'webContent' | 'webContentVideo' }>
}

function timeText(ms: unknown) {
  const date = new Date(numberOf(ms, Number.NaN))
  if (Number.isNaN(date.getTime())) return ''
  const [month, day, hour, minute] = [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].map(
    twoDigits,
  )
  return `${month}月${day}日 ${hour}:${minute}`
}

export const newBankRow = ({
  question_id,
  do_type,
  answer,
  status,
  name_id,
  id,
  ...record
}: NewWrongQuestion): Row => ({
  title: textOf(record.name),
  time: timeText(record.update_time),
  ...termLabels(Number.parseInt(textOf(name_id).split('-')[1] ?? '', 10)),
  isConquered: status === 0,
  action: status === 1 ? '去攻克' : '查看',
  target: {
    name: 'webContentVideo',
    params: { type: 'wrongNote', questionId: question_id, do_type, answer, status, name_id, id },
  },
})

export const oldBankRow = ({ question_id, answer, status, ...record }: WrongQuestion): Row => ({
  title: textOf(record.knowledge_name),
  time: timeText(record.update_time),
  ...termLabels(Number.parseInt(textOf(record.q_num).replace('R', ''), 10)),
  isConquered: status === 1,
  action: '查看',
  target: { name: 'webContent', params: { type: 'wrongNote', questionId: question_id, answer, status } },
})

/** Year and month in local time. Text without a time zone is read by hand: parsers disagree about it. */
function monthOf(entry: string | number) {
  const [, year, month] = /^(\d{4})[-/](\d{1,2})(?:[-/]\d{1,2}(?:[T ][\d:.]+)?)?$/.exec(String(entry)) ?? []
  return year ? new Date(Number(year), Number(month) - 1) : new Date(entry)
}

/** The picker's options; each value is a `date_month`. */
export const monthOptions = (entries?: string[]) =>
  listOf(entries)
    .map(monthOf)
    .filter((date) => !Number.isNaN(date.getTime()))
    .map((date) => ({
      label: `${date.getFullYear()}年${twoDigits(date.getMonth() + 1)}月`,
      value: `${date.getFullYear()}-${date.getMonth() + 1}-01T00:00:00`,
    }))

const COLORS = ['#4B90F9', '#F88369', '#15E399', '#EF4AF2', '#FAC662']
const PALETTE = [...COLORS, ...COLORS, ...COLORS, ...COLORS, ...COLORS]

export function chartOption(statistics: WrongStatistics | undefined, text: Record<'txt1' | 'txt2' | 'txt3', string>) {
  const titleStyle = { fontSize: 14, fontWeight: 'bold', color: text.txt3 }
  const slices = listOf(statistics?.distribution?.classification).map(({ count, name }, index) => {
    return { value: numberOf(count), name: textOf(name), itemStyle: { color: PALETTE[index] } }
  })
  return {
    tooltip: {
      trigger: 'item',
      formatter: '{a} {b} : {c} ({d}%)',
      confine: true,
      textStyle: { fontSize: scaleSize(18) },
    },
    title: {
      text: String(numberOf(statistics?.distribution?.sum)),
      subtext: '错题总数',
      top: '42%',
      x: '50%',
      textAlign: 'center',
      textVerticalAlign: 'center',
      textStyle: titleStyle,
      subtextStyle: titleStyle,
    },
    series: [
      {
        name: '错题集',
        type: 'pie',
        center: ['51%', '50%'],
        radius: ['44%', '66%'],
        label: { color: text.txt1, fontWeight: 'bold' },
        itemStyle: { borderWidth: 2, borderColor: text.txt2 },
        data: statistics ? slices : [0],
      },
    ],
  }
}
