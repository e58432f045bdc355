const MINUTE = 60
const HOUR = 3600
const DAY = 86400
const two = (value: number) => String(value).padStart(2, '0')

/** Whole units of a duration: days, then what is left in hours, minutes and seconds. */
const parts = (seconds: number) => {
  const whole = Math.max(0, Math.floor(seconds)) || 0
  return { d: Math.floor(whole / DAY), h: Math.floor(whole / HOUR) % 24, m: Math.floor(whole / MINUTE) % 60, s: whole % 60 }
}
/** "01:02:03"; from a day on "5天11时54分". */
const clock = (seconds: number, [hour, minute, second] = [':', ':', '']) => {
  const { d, h, m, s } = parts(seconds)
  return d ? `${d}天${two(h)}时${two(m)}分` : `${two(h)}${hour}${two(m)}${minute}${two(s)}${second}`
}
/** "2天4时0分9秒", from the first unit that isn't 0. */
const words = (seconds: number) => {
  const { d, h, m, s } = parts(seconds)
  return `${d}天${h}时${m}分${s}秒`.replace(/^(0[天时分])+/, '')
}

/**
 * Texts of times. Durations are in seconds. Dates and days are the server's, whatever the device's zone: they are read as UTC after
 * the server's offset has been added, since a device's own calendar jumps twice a year.
 */
export const TimeUtils = {
  /** Milliseconds that the server's clocks are ahead of UTC; until the server has told, the device's own. */
  _offSetNum: -new Date().getTimezoneOffset() * MINUTE * 1000,
  /** Milliseconds since 1970; the server's clock fills it in. */
  now: () => Date.now(),

  format1: (seconds: number) => clock(seconds),
  format2: (seconds: number) => clock(seconds, ['时', '分', '秒']),
  format4: (seconds: number) => clock(seconds),
  format5: (seconds: number) => clock(seconds),
  format6: words,
  format7: words,
  offLine: words,
  /** The same, but "0分9秒". */
  getRemainTimeBySeconds: (seconds: number, ..._flags: boolean[]) => words(seconds).replace(/^\d+秒$/, '0分$&'),
  /** `dd`, `hh`, `mm`, `ss`; the largest unit in the pattern takes all, so "mm:ss" of 75 minutes is "75:00". */
  diffTimeFormat(pattern: string, seconds: number) {
    let left = Math.max(0, Math.floor(seconds)) || 0
    const units: Record<string, string> = {}
    for (const [unit, size] of Object.entries({ dd: DAY, hh: HOUR, mm: MINUTE, ss: 1 })) {
      if (!pattern.includes(unit)) continue
      const value = Math.floor(left / size)
      units[unit] = unit === 'dd' ? String(value) : two(value)
      left -= value * size
    }
    return pattern.replace(/dd|hh|mm|ss/g, (unit) => units[unit]!)
  },

  /** `yyyy`, `MM`, `dd`, `hh`, `mm`, `ss`. */
  dateFormat(pattern: string, seconds: number) {
    const date = new Date(seconds * 1000 + TimeUtils._offSetNum)
    const units: Record<string, number> = {
      yyyy: date.getUTCFullYear(),
      MM: date.getUTCMonth() + 1,
      dd: date.getUTCDate(),
      hh: date.getUTCHours(),
      mm: date.getUTCMinutes(),
      ss: date.getUTCSeconds(),
    }
    return pattern.replace(/yyyy|MM|dd|hh|mm|ss/g, (unit) => two(units[unit]!))
  },
  /** The day alone. The time is in milliseconds here and below. */
  getServerTimeYmd: (time: number) => TimeUtils.dateFormat('yyyy-MM-dd', time / 1000),
  getServerTimeYmd2: (time: number) => TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time / 1000),
  getServerTimeYmd7: (time: number) => TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time / 1000),
  /** Milliseconds of "yyyy-MM-dd hh:mm:ss" or of a day alone; not a number for anything else. */
  getTimeByStr(text = '') {
    const [year, month, day, hour = 0, minute = 0, second = 0] = (text.match(/\d+/g) ?? []).map(Number)
    return Date.UTC(year!, month! - 1, day, hour, minute, second) - TimeUtils._offSetNum
  },

  isSameDay: (one: number, other: number) => dayOf(one) === dayOf(other),
  /** Seconds since the server's midnight. */
  getNowDayTime: () => wall() % DAY,
  /** Seconds until Monday, 00:00. */
  getWeekResTime: () => 7 * DAY - ((wall() + 3 * DAY) % (7 * DAY)), // 1970 began on a Thursday
  number2int: (value: number) => Math.trunc(value),
}
/** Seconds on the server's wall clock. */
const wall = (seconds = TimeUtils.now() / 1000) => Math.floor(seconds + TimeUtils._offSetNum / 1000)
const dayOf = (seconds: number) => Math.floor(wall(seconds) / DAY)

/** Days since 1970 by the clock of the game's home, wherever device and server are. */
export const homeDay = (seconds = Date.now() / 1000) => Math.floor((seconds + 8 * HOUR) / DAY)
