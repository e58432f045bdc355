import { afterEach, expect, test } from 'vitest'
import { set } from '#set'
import { StringUtils, TimeUtils } from '.'

const HOUR = 3600_000
const usual = { ...TimeUtils }
afterEach(() => void set(TimeUtils, usual))

test.each([
  ['format1', 3661.9, '01:01:01'],
  ['format2', 86_162, '23时56分02秒'],
  ['format4', 475_250, '5天12时00分'],
  ['format5', 0, '00:00:00'],
  ['format5', -3, '00:00:00'],
  ['format6', 187_203, '2天4时0分3秒'],
  ['format7', 3605, '1时0分5秒'],
  ['offLine', 0, '0秒'],
  ['getRemainTimeBySeconds', 3600, '1时0分0秒'],
  ['getRemainTimeBySeconds', 0, '0分0秒'],
] as const)('%s of %d: %s', (name, seconds, text) => expect(TimeUtils[name](seconds)).toBe(text))

test.each([
  ['mm:ss', 75, '01:15'],
  ['mm:ss', 4500, '75:00'],
  ['hh:mm:ss', 90_061, '25:01:01'],
  ['dd天hh时mm分', 187_380, '2天04时03分'],
  ['dd', 187_380, '2'],
])('%s of %d seconds: %s', (pattern, seconds, text) => expect(TimeUtils.diffTimeFormat(pattern, seconds)).toBe(text))

test('dates and days are those of the server, in whatever zone the device is', () => {
  const zone = process.env.TZ
  const midnight = 1_699_977_600 // in Shanghai
  for (const TZ of ['America/New_York', 'Asia/Shanghai']) {
    process.env.TZ = TZ
    TimeUtils._offSetNum = 8 * HOUR
    expect(TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', midnight)).toBe('2023-11-15 00:00:00')
    expect(TimeUtils.dateFormat('MM月dd日\nhh:mm', midnight + 60)).toBe('11月15日\n00:01')
    expect(TimeUtils.isSameDay(midnight - 1, midnight)).toBe(false)
    expect(TimeUtils.isSameDay(midnight, midnight + 86_399)).toBe(true)
    expect(TimeUtils.getServerTimeYmd(midnight * 1000)).toBe('2023-11-15')
    expect(TimeUtils.getTimeByStr(TimeUtils.getServerTimeYmd7(midnight * 1000))).toBe(midnight * 1000)
    expect(TimeUtils.getTimeByStr('2023-11-15')).toBe(midnight * 1000)
    for (const none of ['soon', undefined]) expect(TimeUtils.getTimeByStr(none)).toBeNaN()
    // In New York the clocks went forward that night.
    expect(TimeUtils.getTimeByStr('2024-03-10 02:30:00') - TimeUtils.getTimeByStr('2024-03-10 01:30:00')).toBe(HOUR)
    TimeUtils.now = () => midnight * 1000 + 5500 // a Wednesday
    expect([TimeUtils.getNowDayTime(), TimeUtils.getWeekResTime()]).toEqual([5, 5 * 86_400 - 5])
  }
  if (zone === undefined) delete process.env.TZ
  else process.env.TZ = zone
})

test.each([
  [9999, '9999'],
  [15_000, '1.50万'],
  [123_456, '12.34万'],
  [99_999_999, '9999.99万'],
  [250_000_000, '2.50亿'],
  [-15_000, '-1.50万'],
])('%d in short: %s', (value, text) => expect(StringUtils.numberToShortString(value)).toBe(text))

test.each([
  [0, '零'],
  [7, '七'],
  [10, '十'],
  [12, '十二'],
  [20, '二十'],
  [105, '一百零五'],
  [110, '一百一十'],
  [1001, '一千零一'],
  [100_000, '十万'],
  [120_030, '十二万零三十'],
  [100_000_005, '一亿零五'],
])('%d in Chinese: %s', (value, text) => expect(StringUtils.numToChn(value)).toBe(text))

test('rich texts and templates', () => {
  expect(StringUtils.getColorHtmlString(12, 'ff0000')).toBe("<font color='#ff0000'>12</font>")
  expect(StringUtils.getLinkHtmlString('前往', 'goto', true)).toBe("<u><a href='event:goto'>前往</a></u>")
  expect(StringUtils.formate('击败{1}次，{1}/{0}', null, '', 5)).toBe('击败5次，5/')
  expect(StringUtils.formate(undefined, null, 5)).toBe('')
  expect(StringUtils.uncapitalize('NoticeModule')).toBe('noticeModule')
})
