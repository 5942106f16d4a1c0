import { getPageChName, isRouterPage, isTabPage, routeTable } from './routes'

test.each([
  ['Tab-gameCenter', '游戏大厅_首页'],
  ['TASKCENTER', '任务中心页'],
  ['unitPractiseReport', ' 单元练习报告页'],
  ['Tab-home', 'Tab-home'],
  ['https://example.com/taskCenter', 'https://example.com/taskCenter'],
  [undefined, undefined],
])('the analytics page name of %s is %s', (name, pageName) => {
  expect(getPageChName(name)).toBe(pageName)
})

test.each([
  ['starcenter', true, true],
  ['membership', true, true],
  ['home', true, false],
  ['studyCenter', false, false],
  ['WEBCONTENTUNIVERSAL', false, true],
  ['Tab-home', false, false],
  [undefined, false, false],
])('a push that names %s: tab %s, route %s', (name, isTab, isRoute) => {
  expect([isTabPage(name), isRouterPage(name)]).toEqual([isTab, isRoute])
})

test('no two routes share a name', () => {
  expect(new Set(routeTable.map(({ name }) => name.toLowerCase())).size).toBe(routeTable.length)
})
