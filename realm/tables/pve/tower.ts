import type { getTower, getTowerReward } from '#features/pve/tower/tower.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { hold } from '../battle/holds'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, HERO_EXP, JADE, PLAQUE, SUMMONS } from '../things'

extend(functionOpen, { [PC.TOWER_ID]: { name: '试炼塔', playerLv: 9 } })
extend(system, { [PC.TOWER_ID]: { name: '试炼塔', functionId: PC.TOWER_ID, linkID: PC.TOWER_ID, gives: ['tower', 'towerReward'] } })

/** The highest floor: of the main tower, and of those of the camps. */
const MAIN_TOP = 120
const CAMP_TOP = 60
/** Each camp's tower is guarded by its own heroes, and gives what the others don't. By type. */
const MATERIALS: Record<number, number> = { 1: 100_001, 2: 1012, 3: 1021, 4: 1013, 5: 1012, 6: 1015, 7: 1006 }
/** Of some of it fewer. */
const DEAR: Record<number, (floor: number) => number> = { 6: () => 1, 7: (floor) => 1 + Math.floor(floor / 15) }
const TYPES = Object.keys(MATERIALS).map(Number)
const heroes = Object.values(fighter)
const guardsOf = (type: number) => {
  const own = heroes.filter(({ camp }) => type > 1 && camp === type - 1)
  return (own.length ? own : heroes.filter(({ camp }) => camp < 7)).map(({ id }) => id)
}
/** Every tenth floor of a camp lets in one hero less. */
const NARROW = 4
const floorOf = (type: number, floor: number) => {
  const guards = guardsOf(type)
  const model = guards[(floor * 5 + type) % guards.length]!
  // The highest floors wait for who has played a month.
  const power = Math.round(type === 1 ? 20 + floor + floor ** 2 / 160 : 26 + 1.5 * floor + floor ** 2 / 50)
  const material = { id: MATERIALS[type]!, num: DEAR[type]?.(floor) ?? 3 + Math.floor(floor / 3) }
  return {
    model,
    value: hold(battleOf(type, floor), power, model),
    sReward: [{ id: COIN, num: 3000 + 400 * floor }, { id: HERO_EXP, num: 800 + 150 * floor }, material],
    ...(type > 1 && floor % 10 === 0 && { heroes: NARROW }),
  }
}
/** The fight on a floor. */
export const battleOf = (type: number, floor: number) => 400_000 + 1000 * type + floor
const floorsOf = <R>(type: number, row: (floor: number) => R) =>
  numbered(Array.from({ length: type === 1 ? MAIN_TOP : CAMP_TOP }, (_, i) => row(i + 1)))

export const tower = table<typeof getTower>()(
  Object.fromEntries(TYPES.map((type) => [type, { num: floorsOf(type, (floor) => floorOf(type, floor)) }])),
)
const clearance = (floor: number): Item[] => {
  if (floor % 5) return []
  const more = floor % 10 ? { id: SUMMONS, num: 1 } : { id: PLAQUE, num: 1 }
  return [{ id: JADE, num: 20 + 2 * floor }, more]
}
export const towerReward = table<typeof getTowerReward>()(
  Object.fromEntries(TYPES.map((type) => [type, { number: floorsOf(type, (floor) => ({ clearanceReward_cli: clearance(floor) })) }])),
)

/** How often a day one can sweep the main tower, and what further times cost. */
export const SWEEPS = { free: 2, more: 8, prices: [30, 30, 50, 50, 80, 80, 120, 120] }
/** By type: on which days it is open, Monday first, and how many of its floors can be cleared on each; 0: as many as one can. */
const DAYS: Record<number, [days: number[], floors: number]> = {
  1: [[1, 2, 3, 4, 5, 6, 7], 0],
  2: [[1, 4, 7], 10],
  3: [[2, 5, 7], 10],
  4: [[3, 6, 7], 10],
  5: [[], 10],
  6: [[1, 3, 5, 7], 10],
  7: [[2, 4, 6, 7], 10],
}
export const isOpenOn = (type: number, day: number) => !!DAYS[type]?.[0].includes(day)
export const passesOf = (type: number) => DAYS[type]?.[1] ?? 0
/** The floor from which the tower has a pass. */
const PASS_FROM = 5
extend(factors, {
  30201: { value: String(SWEEPS.more) },
  30202: { value: `[${SWEEPS.prices}]` },
  30409: { value: TYPES.map((type) => `${type}:${passesOf(type)}`).join() },
  30933: { value: String(PASS_FROM) },
  ...Object.fromEntries(TYPES.map((type) => [30_400 + type, { value: `[${DAYS[type]![0].join(', ')}]` }])),
})

/** Who holds it clears more floors of the camps' towers each day. */
const CARD = 11_050
export const TOWER_CARD = { id: 5, right: 5, more: 5 }
extend(charge, { [CARD]: pack('试炼特权', 3000) })
extend(privilegeGift, {
  [TOWER_CARD.id]: {
    chargeId: CARD,
    reward: [{ id: JADE, num: 300 }],
    describe: `激活试炼特权，阵营试炼塔每日可多通关${TOWER_CARD.more}层，图腾试炼的次数也会增加`,
    day: 1,
    sort: 4,
    look: 'tower-blue-月卡',
  },
})
extend(privilegeNew, { 4: { function: [{ type: TOWER_CARD.right, value: TOWER_CARD.more }] } })
