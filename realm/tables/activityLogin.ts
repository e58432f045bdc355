import type { getActivityLoginZero } from '#features/events/seven-day-login/seven-day-login.tables'
import type { getActivityLogin } from '#features/events/ten-day-login/ten-day-login.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from './charge'
import { addEvent } from './event'
import { MORE } from './functionIcon'
import { extend, table } from './rows'
import { COIN, JADE, things } from './things'

type Things = readonly [id: number, num: number][]
const days = <R extends object>(...rows: R[]) => Object.fromEntries(rows.map((row, i) => [i + 1, row]))

addEvent(PC.TEN_DAY, { name: '七日登录', id: 146, icon: [MORE, 3, 1, ['登录', 'lantern-feast']], gives: [], runs: [] })
addEvent(PC.ACTIVITY_LOGIN_ZERO_ID, {
  name: '零元礼包',
  id: 290,
  runs: [],
  icon: [MORE, 3, 1, ['零元', 'gift-feast']],
  gives: [],
})
/** What the second line of the login gift costs, and the packs of the other one. */
const LINE = 1350
const PACKS = 2900
const prices = [600, 600, 1200, 1200, 3000, 3000, 6800]
extend(charge, {
  [LINE]: pack('七日登录·限时追加', 3000),
  ...Object.fromEntries(prices.map((price, i) => [PACKS + i + 1, pack(`零元礼包·追加${i + 1}`, price)])),
})

const day = (...award: Things) => ({ award: things(...award) })
export const activityLogin = table<typeof getActivityLogin>()({
  1: {
    id: days(
      day([1010, 5], [COIN, 30_000]),
      day([5002, 1], [2201, 20]),
      day([1015, 5], [JADE, 100]),
      day([3032, 1], [1006, 5]),
      day([1011, 2], [1013, 10]),
      day([4002, 2], [JADE, 200]),
      day([1003, 2], [1011, 3], [JADE, 300]),
    ),
  },
  2: {
    chargeId: LINE,
    id: days(
      day([1011, 3], [JADE, 300]),
      day([1015, 10], [COIN, 80_000]),
      day([1003, 1], [1012, 20]),
      day([3004, 1], [1006, 10]),
      day([5002, 1], [JADE, 300]),
      day([1011, 5], [1013, 20]),
      day([1014, 1], [1003, 3], [JADE, 600]),
    ),
  },
})

/** Its price comes back the next day. */
const lent = (jade: number, ...award: Things) => ({ cost: [{ id: JADE, num: jade }], award: things(...award) })
const sold = (nth: number, ...award: Things) => ({ chargeId: PACKS + nth, award: things(...award) })
export const activityLoginZero = table<typeof getActivityLoginZero>()({
  1: {
    id: days(
      lent(60, [1010, 5], [COIN, 50_000]),
      lent(120, [1012, 20], [1006, 5]),
      lent(200, [1015, 5], [COIN, 80_000]),
      lent(300, [1011, 2], [1013, 10]),
      lent(400, [4001, 3], [1006, 10]),
      lent(500, [1003, 1], [1015, 5]),
      lent(680, [1011, 5], [1003, 2], [1014, 1]),
    ),
  },
  2: {
    id: days(
      sold(1, [JADE, 60], [1010, 6]),
      sold(2, [JADE, 60], [1012, 30]),
      sold(3, [JADE, 120], [1015, 8]),
      sold(4, [JADE, 120], [1011, 2], [1013, 10]),
      sold(5, [JADE, 300], [1003, 1], [1015, 10]),
      sold(6, [JADE, 300], [1011, 5]),
      sold(7, [JADE, 680], [1014, 1], [1003, 3]),
    ),
  },
})
