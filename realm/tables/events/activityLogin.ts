import type { getActivityLoginZero } from '#features/events/seven-day-login/seven-day-login.tables'
import type { getActivityLogin } from '#features/events/ten-day-login/ten-day-login.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent } from '../event'
import { MORE } from '../functionIcon'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

type Things = readonly [id: number, num: number][]
const days = <R extends object>(...rows: R[]) => numbered(rows)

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
      day([SUMMONS, 5], [COIN, 30_000]),
      day([5002, 1], [2201, 20]),
      day([TALLY, 5], [JADE, 100]),
      day([3032, 1], [TONIC, 5]),
      day([PLAQUE, 2], [PILL, 10]),
      day([4002, 2], [JADE, 200]),
      day([CHEST, 2], [PLAQUE, 3], [JADE, 300]),
    ),
  },
  2: {
    chargeId: LINE,
    id: days(
      day([PLAQUE, 3], [JADE, 300]),
      day([TALLY, 10], [COIN, 80_000]),
      day([CHEST, 1], [SCROLL, 20]),
      day([3004, 1], [TONIC, 10]),
      day([5002, 1], [JADE, 300]),
      day([PLAQUE, 5], [PILL, 20]),
      day([PEACH, 1], [CHEST, 3], [JADE, 600]),
    ),
  },
})

/** Its price comes back the next day. */
const lent = (jade: number, ...award: Things) => ({ cost: [{ id: JADE, num: jade }], award: things(...award) })
const sold = (nth: number, ...award: Things) => ({ chargeId: PACKS + nth, award: things(...award) })
export const activityLoginZero = table<typeof getActivityLoginZero>()({
  1: {
    id: days(
      lent(60, [SUMMONS, 5], [COIN, 50_000]),
      lent(120, [SCROLL, 20], [TONIC, 5]),
      lent(200, [TALLY, 5], [COIN, 80_000]),
      lent(300, [PLAQUE, 2], [PILL, 10]),
      lent(400, [4001, 3], [TONIC, 10]),
      lent(500, [CHEST, 1], [TALLY, 5]),
      lent(680, [PLAQUE, 5], [CHEST, 2], [PEACH, 1]),
    ),
  },
  2: {
    id: days(
      sold(1, [JADE, 60], [SUMMONS, 6]),
      sold(2, [JADE, 60], [SCROLL, 30]),
      sold(3, [JADE, 120], [TALLY, 8]),
      sold(4, [JADE, 120], [PLAQUE, 2], [PILL, 10]),
      sold(5, [JADE, 300], [CHEST, 1], [TALLY, 10]),
      sold(6, [JADE, 300], [PLAQUE, 5]),
      sold(7, [JADE, 680], [PEACH, 1], [CHEST, 3]),
    ),
  },
})
