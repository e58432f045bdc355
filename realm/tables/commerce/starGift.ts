import type { getStarGift } from '#features/commerce/star-gift/star-gift.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { charge, pack } from '../charge'
import { rounds } from '../event'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { CHEST, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionIcon, { 561: icon(0, MORE, 3, 0, ['升星', 'star-people']) })
extend(tipsShow, {
  561001: {
    text: '从可选武将中确定一名专属武将，活动期间无法更换。<br/>专属武将每升至一个新的星级，可免费领取一份赠礼，并可购买该星级的专属礼包。<br/>活动开始前已达到的星级同样有效。',
  },
})
type Thing = readonly [id: number, num: number]
const thing = ([id, num]: Thing) => ({ id, num })
const step = (star: number, free: Thing, yuan: number, limit: number, ...gift: Thing[]) => ({
  star,
  yuan,
  limit,
  free: thing(free),
  gift: gift.map(thing),
})
const STEPS = [
  step(5, [SUMMONS, 3], 12, 2, [SCROLL, 20], [PILL, 10], [JADE, 120]),
  step(6, [SCROLL, 20], 30, 2, [TALLY, 3], [PLAQUE, 3], [JADE, 300]),
  step(7, [PLAQUE, 2], 68, 2, [TALLY, 8], [PLAQUE, 6], [JADE, 680]),
  step(8, [TALLY, 3], 98, 2, [CHEST, 1], [TALLY, 10], [JADE, 980]),
  step(9, [PLAQUE, 5], 198, 1, [CHEST, 3], [PLAQUE, 15], [JADE, 1980]),
  step(10, [CHEST, 1], 328, 1, [CHEST, 5], [TALLY, 30], [JADE, 3280]),
]
export const starGift = table<typeof getStarGift>()({} as Record<number, NonNullable<ReturnType<typeof getStarGift>>>)
/** By function: the event during which it can be had. */
export const starGiftEvents: Record<number, number> = {}
/** What the stars of these heroes bring during an event. A pack costs the same for each of them. */
export const addStarGift = (row: number, funcId: number, name: string, heroes: readonly number[], event = funcId) => {
  starGiftEvents[funcId] = event
  const chargeOf = (i: number) => 22_500 + 10 * row + i
  extend(charge, Object.fromEntries(STEPS.map(({ star, yuan }, i) => [chargeOf(i), pack(`${name}${star}星礼包`, 100 * yuan)])))
  const steps = heroes.flatMap((fighterId) =>
    STEPS.map(({ yuan, ...one }, i) => ({ fighterId, openGate: 1, chargeId: chargeOf(i), ...one })),
  )
  starGift[row] = { funcId, id: numbered(steps) }
}

/** Each is for heroes of another kind, and begins a week after the one before it. */
const GIFTS = [
  { funcId: PC.STARGIFT_1, name: '猛将升星', heroes: [103, 201, 203, 401, 105, 204] },
  { funcId: PC.STARGIFT_2, name: '谋士升星', heroes: [101, 102, 202, 301, 304] },
  { funcId: PC.STARGIFT_3, name: '英杰升星', heroes: [302, 402, 104, 205, 206, 303] },
]
const DAYS = 14
const ROUND = 28
const FIRST = 15
const LATER = 7
for (const [i, { funcId, name, heroes }] of GIFTS.entries()) {
  addStarGift(i + 1, funcId, name, heroes)
  extend(functionOpen, { [funcId]: { name, playerLv: 10 } })
  const runs = rounds(DAYS, ROUND, 1, 1 + ((FIRST - 1 + LATER * i) % ROUND))
  const row = { funcId, openType: 1, name, icon: '561', banner: '561' }
  extend(activityControl, Object.fromEntries(runs.map((run, n) => [1000 * funcId + n, { ...row, ...run, mainId: i + 1 }])))
}
