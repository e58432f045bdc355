import type { getTotems, getTotemsLv, getTotemsUp } from '#features/gear/totems/totems.tables'
import { AttributeType } from '#state/texts'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { COIN, PILL, TALLY } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { 418: { name: '图腾', playerLv: 10 } })
extend(tipsShow, {
  41801: {
    text: '每个阵营拥有一座图腾，其属性作用于该阵营的全体武将。<br/>消耗材料可提升图腾等级；达到指定等级后需先进阶，才能继续升级。<br/>神、魔阵营的武将继承其他阵营图腾的部分属性。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
const STAGES = 5
const LEVELS = 10
const TOP = STAGES * LEVELS
const WEI = 1
const SHU = 2
const WU = 3
const GODS = 5
const DEMONS = 6

export const totems = table<typeof getTotems>()({
  [WEI]: { special: 0 },
  [SHU]: { special: 0 },
  [WU]: { special: 0 },
  [GODS]: { special: 5000 },
  [DEMONS]: { special: 5000 },
})
export const totemsLv = table<typeof getTotemsLv>()(
  Object.fromEntries(
    Array.from({ length: TOP + 1 }, (_, level) => {
      const expend = [
        { id: PILL, num: 1 + Math.floor(level / LEVELS) },
        { id: COIN, num: 1000 * (level + 1) },
      ]
      const attr = [
        { id: LIFE, num: 60 * level },
        { id: ATTACK, num: 8 * level },
        { id: DEFENCE, num: 3 * level },
      ]
      return [level, { targe: 10, burst: 5, expend: level < TOP ? expend : [], attr }]
    }),
  ),
)
/** The first advance takes things alone; later ones a hero of the camp too. */
const stage = (camp: number, n: number) => ({
  condition: LEVELS * (n + 1),
  itemID: n < STAGES - 1 ? [{ id: TALLY, num: 5 * (n + 1) }] : [],
  expend: n && n < STAGES - 1 ? [{ camp, star: n > 1 ? 5 : 4, num: n > 2 ? 2 : 1 }] : [],
  attr: [
    { id: LIFE, num: 400 * n },
    { id: ATTACK, num: 50 * n },
  ],
  grow: [
    { id: LIFE, num: 10 * n },
    { id: ATTACK, num: n },
  ],
})
export const totemsUp = table<typeof getTotemsUp>()(
  Object.fromEntries(
    [WEI, SHU, WU].map((camp) => [camp, { stage: Object.fromEntries(Array.from({ length: STAGES }, (_, n) => [n, stage(camp, n)])) }]),
  ),
)
