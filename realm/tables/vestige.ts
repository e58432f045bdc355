import type { getVestige, RelicDB } from '#features/pve/relic-expedition/relic-expedition.store'
import { BOX, POWERS, RELICS } from '#features/pve/relic-expedition/rules'
import { factors } from './factors'
import { fighter } from './fighter'
import { functionOpen } from './functionOpen'
import { hold } from './holds'
import { extend, table } from './rows'
import { system } from './system'
import { tipsShow } from './tipsShow'

extend(functionOpen, { [RELICS]: { name: '前朝遗迹', playerLv: 23 } })
extend(system, { [RELICS]: { name: '前朝遗迹', functionId: RELICS, linkID: RELICS, gives: ['vestige', 'vestigeSell'] } })
extend(factors, { [POWERS]: { value: '1:0,2:300000,3:1200000,4:4000000' } })
extend(tipsShow, {
  904220: {
    text: '每周选定一条道路，沿途攻克关隘，途中不可更换。<br/>武将的伤势会带到下一关，每日零点痊愈；守将的伤势也会保留。<br/>神秘宝箱中可能藏着行商，货物先到先得。<br/>每次征途可雇佣三名好友的武将助战，也可派遣一名武将支援好友。',
  },
})

const things = (...all: [id: number, num: number][]) => all.map(([id, num]) => ({ id, num }))
const [COIN, JADE, SUMMONS, PLAQUE, SCROLL, PILL, ORE, PIECES] = [1, 2, 1010, 1011, 1012, 1013, 100001, 1021]
export const TIERS = 16
const NAMES = ['荒丘之路', '古关之路', '王陵之路', '天阙之路']
const LEADERS = [105, 303, 404, 204, 403, 104, 301, 401, 205, 402, 302, 102]
const isChest = (tier: number) => tier % 4 === 0
export const battleOf = (way: number, tier: number) => 422_000 + 100 * way + tier
const halt = (way: number, tier: number) => {
  const more = way * (4 + tier)
  if (isChest(tier))
    return {
      para: BOX,
      hero: '',
      power: 0,
      rewards: things([JADE, 10 * way + 5 * tier], [SUMMONS, way], ...(tier === TIERS ? [[PLAQUE, way] as [number, number]] : [])),
    }
  const leader = LEADERS[(tier + 3 * way) % LEADERS.length]!
  return {
    ...{ para: 0, hero: fighter[leader]!.modelId, power: hold(battleOf(way, tier), 8 + 16 * way + 2 * tier, leader) },
    rewards: things(
      [COIN, 5000 * more],
      tier % 2 ? [SCROLL, more] : [PILL, Math.ceil(more / 2)],
      tier % 3 ? [PIECES, more] : [ORE, 10 * more],
    ),
  }
}
export const vestige = table<typeof getVestige>()(
  Object.fromEntries(
    NAMES.map((name, i) => [
      i + 1,
      { name, tier: Object.fromEntries(Array.from({ length: TIERS }, (_, n) => [n + 1, { id: n + 1, ...halt(i + 1, n + 1) }])) },
    ]),
  ),
)
const good = (id: number, num: number, price: number) => ({ sell: [{ id, num }], cost: [{ id: JADE, num: price }] })
export const vestigeSell = table<RelicDB['getBoxTabById']>()({
  1: good(SUMMONS, 1, 70),
  2: good(PLAQUE, 1, 220),
  3: good(PILL, 10, 45),
  4: good(SCROLL, 20, 55),
  5: good(ORE, 100, 35),
  6: good(PIECES, 30, 60),
  7: good(1015, 1, 260),
  8: good(1006, 10, 40),
})
