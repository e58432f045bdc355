import { DB } from '#state'

/** Weekdays as tables count them, from Monday as 1. */
export const openToday = (days: readonly number[]) => days.includes(DB.ins.serverTimeDB.getNowDay() || 7)
/** "周一、三、日" */
export const dayNames = (days: readonly number[]) => `周${days.map((day) => '一二三四五六日'[day - 1]).join('、')}`
