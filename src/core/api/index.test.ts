import axios, { type InternalAxiosRequestConfig } from 'axios'
import { apiClient } from '@/core/api/http'
import { settings } from '@/core/settings'
import { accountFamily } from '../../../sandbox/account'
import { families } from '../../../sandbox/families'
import * as api from '.'

type Endpoint = (argument: unknown) => Promise<unknown>

let sent: InternalAxiosRequestConfig[]

beforeEach(() => {
  sent = []
  const transport = async (config: InternalAxiosRequestConfig) => {
    sent.push(config)
    return { data: {}, status: 200, statusText: 'OK', headers: {}, config }
  }
  axios.defaults.adapter = transport
  apiClient.defaults.adapter = transport
})

const placeOf = ({ method, url = '' }: InternalAxiosRequestConfig) =>
  `${method?.toUpperCase()} ${url.replace(settings.apiOrigins.product, '')}`

/** In the tables, but called by no screen. */
const UNUSED = ['GET ai/next_zsd', 'POST aiedu/question/history', 'GET home/mottoes']

test('the sandbox handles every endpoint that the app calls', async () => {
  const members = Object.values(api).flatMap((table) => (typeof table === 'function' ? table : Object.values(table)))
  const endpoints = members.filter((member) => typeof member === 'function') as Endpoint[]
  for (const endpoint of endpoints)
    await endpoint(endpoint === (api.starMallApi.exChangeMall as Endpoint) ? 1 : { url: 'report/practice' })
  const cached = members.filter((member) => typeof member === 'string').map((path) => `GET ${path}`)

  const known = new Set([accountFamily, ...families].flatMap((family) => Object.keys(family)))
  expect(sent).toHaveLength(endpoints.length)
  expect([...sent.map(placeOf), ...cached].filter((place) => !known.has(place))).toEqual(UNUSED)
})

const { activitiesApi, appConfigApi, homeApi, reportApi, starMallApi, userApi, vipApi } = api

test.each<[string, () => Promise<unknown>, object, 'signed' | 'unsigned']>([
  ['the version alone', () => homeApi.getBannerInfo({ appVersion: '7.8.1' }), { app_version: '7.8.1' }, 'signed'],
  [
    'no flag',
    () => homeApi.getSubEntry({ appVersion: '7.8.1', dontNeedAuth: true }),
    { app_version: '7.8.1' },
    'unsigned',
  ],
  ['no flag that the table sets', () => appConfigApi.getIosVerify('7.8.1'), { app_version: '7.8.1' }, 'unsigned'],
  ['the edition', () => userApi.getTermList({ publisher: 2 }), { publisher: 2 }, 'unsigned'],
  ['no day', () => vipApi.getWrongHistory(), {}, 'signed'],
  ['the day under its other name', () => vipApi.getWrongHistory({ dayid: 3 }), { day_id: 3 }, 'signed'],
  [
    'the point as the newer report calls it',
    () => reportApi.getPracticeReportInfoNew({ zsd_title: '凑十法' }),
    { zsd_name: '凑十法' },
    'signed',
  ],
  [
    'the point as every other report calls it',
    () => reportApi.getPracticeReportInfoNew({ zsd_title: '凑十法', finish_num: 2, isExpansion: true }),
    { zsd_title: '凑十法', finish_num: 2 },
    'signed',
  ],
  ['no volume', () => starMallApi.exChangeMall(1), {}, 'signed'],
  ['no wish', () => starMallApi.postStarAward([4, 5]), { award_id_list: [4, 5] }, 'signed'],
  [
    'the wish',
    () => starMallApi.postStarAward([4], { id: 9, count: 1 }),
    { award_id_list: [4], wish_choice: { id: 9, count: 1 } },
    'signed',
  ],
  [
    'the usual experiment',
    () => activitiesApi.getAbtest({ user_id: '1', semester: 5, publisher: 1, app_ver: '7.8.1' }),
    { user_id: '1', semester: 5, publisher: 1, app_ver: '7.8.1', ctrl_name: 'course' },
    'signed',
  ],
  [
    'a class id as text',
    () => api.questionEnd(2001, 'v1', 0, '', 1, '', 0, 12, 77),
    expect.objectContaining({ time_elapsed: 12, param1: '77' }),
    'signed',
  ],
])('sends %s', async (_, ask, fields, signature) => {
  await ask()
  const [config] = sent
  const given = config?.method === 'get' ? config.params : JSON.parse(config?.data)
  expect(given ?? {}).toEqual(fields)
  expect(config?.headers.has('Z-R-Signature')).toBe(signature === 'signed')
})
