import type { getLegionConsecrate } from '#features/legion/donation/donation.tables'
import { ACTIVITY, COSTS, FUNDS, GAINS } from '#features/legion/donation/rules'
import { factors } from '../factors'
import { itemNew, money } from '../itemNew'
import { extend, table } from '../rows'
import { COIN, JADE, SCROLL, SUMMONS } from '../things'
import { DRAWING, LAMP, legionPlace, SERVICE } from './legion'

legionPlace(512, '军资库', { gives: ['legionConsecrate', SERVICE] })
extend(itemNew, {
  [ACTIVITY]: money('活跃值', 'flame', 3, '全军团今日的活跃值，累积后可开启宝箱。'),
  [FUNDS]: money('军团资金', 'chest', 4, '军团的家底，累积后军团等级提升。'),
})

/** By kind: its price, and what the player, the bar and the legion get. */
export const gifts = {
  1: { cost: { id: COIN, num: 20_000 }, service: 80, activity: 10, funds: 60 },
  2: { cost: { id: JADE, num: 30 }, service: 200, activity: 20, funds: 160 },
  3: { cost: { id: JADE, num: 100 }, service: 500, activity: 40, funds: 400 },
}
const listed = (text: (gift: (typeof gifts)[1]) => string) => ({
  value: Object.entries(gifts)
    .map(([kind, gift]) => `${kind}:[${text(gift)}]`)
    .join(';'),
})
extend(factors, {
  [COSTS]: listed(({ cost: { id, num } }) => `[1,${id},${num}]`),
  [GAINS]: listed(({ service, activity, funds }) => `[1,${SERVICE},${service}],[${activity}],[${funds}]`),
})

const chest = (num: number, ...award: [id: number, num: number][]) => ({ num, award: award.map(([id, num]) => ({ id, num })) })
export const legionConsecrate = table<typeof getLegionConsecrate>()({
  1: chest(40, [DRAWING, 4], [COIN, 20_000]),
  2: chest(80, [DRAWING, 6], [LAMP, 2]),
  3: chest(120, [DRAWING, 8], [SCROLL, 5]),
  4: chest(160, [DRAWING, 10], [LAMP, 4]),
  5: chest(200, [DRAWING, 12], [SUMMONS, 1]),
})
