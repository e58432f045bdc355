/*
 * Builds four arts, each as a row of `magical` and as an item of the same id. The rows hold which
 * attributes training raises, their ceilings, its cost and a starting gain. The local ids 52 to 55
 * are named in `attrName` here and differ from the `AttributeType` members of like names, of which
 * only `CRIT` is taken.
 */
import type { getMagical } from '#features/heroes/magical-arts/magical-arts.tables'
import { AttributeType } from '#state/texts'
import { attrName } from '../attrName'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, table } from '../rows'
import { PLACE, system } from '../system'
import { COIN } from '../things'

/** A way of its own, which opens with it. */
const FUNC = 131_001
const ELIXIR = 131_100
const { CRIT } = AttributeType
/** Percentages of speed, attack, defence and life. */
const LIFE = 52
const SPEED = 53
const ATTACK = 54
const DEFENCE = 55
const rate = (name: string) => ({ name, shortN: name.slice(0, 2), power: 0, rate: 1 })
extend(attrName, { [LIFE]: rate('生命增幅'), [SPEED]: rate('速度增幅'), [ATTACK]: rate('攻击增幅'), [DEFENCE]: rate('防御增幅') })
extend(functionOpen, { [FUNC]: { name: '神通', playerLv: 9 } })
// Borrows the function of the heroes' place, so that row of `system` must exist before this module
// loads, or the lookup throws.
extend(system, { [FUNC]: { name: '神通炼体', functionId: system[PLACE.heroes]!.functionId, gives: [] } })
/** The button "使用". */
const USE = 3
extend(itemNew, { [ELIXIR]: item('淬体丹', 'gourd', 6, '服之脱胎换骨，用于武将的神通炼体。', { jump: [{ buttonId: USE, id: FUNC }] }) })

/** `lifeAttr`: what an art gives without training. It goes over to the art on which another is spent. */
const art = (id: number, name: string, icon: string, best: number, [key, value]: readonly [number, number]) => {
  // The item is registered as a side effect, so `id` must equal the key under which the row is put
  // below.
  extend(itemNew, { [id]: item(name, icon, 7, '武将所悟神通，炼体越深，威能越盛。', { itemType: KIND.art, bagType: 0 }) })
  // The art's favoured attribute gets half as much again: with `best` at DEFENCE its ceiling is
  // 4500 while attack and life stay at 3000; a SPEED art reaches 1500 instead of 1000.
  const most = (attr: number, num: number) => ({ id: attr, num: attr === best ? 1.5 * num : num })
  return {
    initialAttr: [DEFENCE, ATTACK, LIFE, SPEED].map((attr) => ({ id: attr })),
    maxAttr: [most(DEFENCE, 3000), most(ATTACK, 3000), most(LIFE, 3000), most(SPEED, 1000)],
    primaryConsume: [
      { id: ELIXIR, num: 1 },
      { id: COIN, num: 5000 },
    ],
    lifeAttr: [{ key, value }],
  }
}
export const magical = table<typeof getMagical, 'lifeAttr'>()({
  131101: art(131_101, '金刚不坏', 'shield', DEFENCE, [42, 300]),
  131102: art(131_102, '力拔山兮', 'tripod', ATTACK, [43, 300]),
  131103: art(131_103, '枯木逢春', 'lotus', LIFE, [44, 300]),
  131104: art(131_104, '腾云驾雾', 'cloud', SPEED, [CRIT, 300]),
})
