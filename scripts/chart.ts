/** The script of host/tpl.html: only those pieces of the chart library that the app's charts are made of. */
import { GaugeChart, PieChart } from 'echarts/charts'
import { TitleComponent, TooltipComponent } from 'echarts/components'
import { type EChartsCoreOption, init, use } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'

use([GaugeChart, PieChart, TitleComponent, TooltipComponent, SVGRenderer])

/** Set on `window` by the web view's start script, which may run before or after this one. */
type Chart = { option: EChartsCoreOption; width: number; height: number }

const page = window as typeof window & { chart?: Chart; drawChart?: () => void }

page.drawChart = () => {
  if (!page.chart) return
  const { option, width, height } = page.chart
  init(document.getElementById('area'), null, { width, height }).setOption(option)
}
page.drawChart()
