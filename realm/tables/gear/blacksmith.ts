import type {
  blacksmithBlessRows,
  getBlacksmith,
  getBlacksmithAttr,
  getBlacksmithSkin,
} from '#features/gear/divine-smith/divine-smith.tables'
import { GD } from '#state/constants'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { tipsShow } from '../tipsShow'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const HAMMER = 3201
const ROBE = 3202
extend(itemNew, {
  [HAMMER]: item('锻锤', 'anvil', 4, '神匠锻造所用，可提升大师等级。'),
  [ROBE]: item('天工锦', 'silk', 6, '可激活神匠大师的皮肤。'),
})
extend(functionOpen, { [PC.BLACKSMITH]: { name: '神匠', playerLv: 12 } })
extend(system, { 301001: { name: '神匠', functionId: PC.BLACKSMITH, gives: [] } })
extend(tipsShow, {
  301003: { text: '所有大师等级总和达到要求后，可逐个激活庇佑，全体武将获得属性。' },
  301004: { text: '放入庇护的武将，其穿戴的装备属性获得加成。<br/>所有大师等级总和越高，加成越高，可庇护的武将越多。' },
})

const MOST = 40
/** Each master adds to another income of the idle heroes, a percent more every few levels. */
const SPECIALS = { coin: 1, heroExp: 2, exp: 3 }
export const blacksmithAttr = table<typeof getBlacksmithAttr>()({
  [SPECIALS.coin]: { name: '挂机铜钱%', type: GD.Value_coin, type2: 100 },
  [SPECIALS.heroExp]: { name: '挂机武将经验%', type: GD.Value_GeneralExp, type2: 100 },
  [SPECIALS.exp]: { name: '挂机主公经验%', type: GD.Value_EXP, type2: 100 },
})
const EVERY = 5
const level = (n: number, id: number, num: number, special: number) => ({
  exp: 50 * n * (n + 1),
  att: [{ id, num }],
  attS: n < EVERY ? [] : [{ id: special, num: Math.floor(n / EVERY) }],
  cost: [{ id: HAMMER, num: 1 + Math.floor(n / 5) }],
  loss: 5000,
})
const master = (name: string, id: number, num: number, special: number) => ({
  name,
  lv: numbered(Array.from({ length: MOST }, (_, i) => level(i + 1, id, num, special))),
})
export const blacksmith = table<typeof getBlacksmith>()({
  1: master('蒲元', ATTACK, 10, SPECIALS.coin),
  2: master('马钧', DEFENCE, 10, SPECIALS.heroExp),
  3: master('莫邪', LIFE, 80, SPECIALS.exp),
})
const skin = (name: string, quality: number, time: number, num: number, id: number, gain: number) => ({
  name,
  quality,
  time,
  cost: [{ id: ROBE, num }],
  att: [{ id, num: gain }],
})
export const blacksmithSkin = table<typeof getBlacksmithSkin>()({
  1: { skinId: { 11: skin('淬火真人', 60, -1, 10, ATTACK, 60), 12: skin('剑池隐士', 50, 72, 3, CRIT, 100) } },
  2: { skinId: { 21: skin('机关巧匠', 60, -1, 10, DEFENCE, 40) } },
  3: { skinId: { 31: skin('凌霜剑女', 70, -1, 15, LIFE, 600) } },
})

const GRADES = [20, 30, 40, 50, 60, 70, 80]
const POINTS: [id: number, num: number][] = [
  [LIFE, 300],
  [ATTACK, 40],
  [DEFENCE, 25],
  [CRIT, 50],
]
const AT = [1, 3, 6, 10, 15, 21, 28, 36, 45, 55, 66, 78, 91, 105, 120]
/** Each opens a point, every third one a place for a hero. */
export const blacksmithBless = table<() => ReturnType<typeof blacksmithBlessRows>[number] | undefined>()(
  Object.fromEntries(
    AT.map((at, i) => {
      const [id, num] = POINTS[i % POINTS.length]!
      const holeAtt = GRADES.map((quality) => ({ quality, num: 100 * (i + 1) }))
      return [at, { holeAtt, hole: Number(i % 3 === 0), gs: [{ id, num: num * (i + 1) }] }]
    }),
  ),
)
