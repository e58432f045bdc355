import type { getEquipRefineLv } from '#features/gear/forge/forge.tables'
import { PC } from '#state/function-ids'
import type { getEquipRefine, getEquipWash } from '#state/gear'
import { AttributeType } from '#state/texts'
import { attrName } from '../attrName'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { PLACE, system } from '../system'
import { COIN, ORE } from '../things'
import { tipsShow } from '../tipsShow'
import { equip } from './equip'

const OIL = 3101
const LOCK = 3102
const REFINE = 8012
extend(itemNew, {
  [OIL]: item('淬火油', 'gourd', 3, '重铸装备特殊属性所需，熔炼装备可得。'),
  [LOCK]: item('定纹锁', 'padlock', 5, '重铸装备时，可锁定一条特殊属性。'),
})
extend(functionOpen, { [PC.FORGE_ID]: { name: '天工炉', playerLv: 2 }, [REFINE]: { name: '装备精炼', playerLv: 5 } })
extend(system, { [PLACE.forge]: { name: '天工炉', functionId: PC.FORGE_ID, linkID: PC.FORGE_ID, gives: ['equip'] } })
extend(tipsShow, {
  52701: {
    text: '三件相同的装备可合成一件更高品质的装备。<br/>一键合成：合成当前部位的装备；全部合成：合成背包中的所有装备。<br/>强化、精炼或铭刻过的装备不会被自动合成，合成后其培养效果不予保留。',
  },
  52702: {
    text: '熔炼装备可获得精铁矿与淬火油，每次最多15件。<br/>快速选中：选中已勾选品质的装备，强化、精炼或铭刻过的除外。<br/>勾选品质后，新获得的该品质装备会被自动熔炼。',
  },
  52707: {
    text: '精炼可提升装备属性，达到指定等级时额外解锁一个特殊属性。<br/>重铸可重新随机已解锁的特殊属性，锁定的属性不会改变；锁定越多，消耗越多。',
  },
})

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
/** Attributes that count by shares. */
export const RATES = [CRIT, 42, 43, 44, 45, 46]
/** What each cell may roll. */
const CELLS = [[LIFE, ATTACK, DEFENCE], [CRIT, 42], [43, 44], [45, 46], [LIFE, ATTACK, DEFENCE], RATES.slice(2)]
/** With each grade of the roll, for each grade of the piece. */
const stepOf = (attr: number) => ({ [LIFE]: 12, [ATTACK]: 3, [DEFENCE]: 2 })[attr] ?? 5
const GRADES = [1, 2, 3, 4, 5]
/** What a roll of a grade brings on a piece, by ten times its grade. */
export const rollOf = (attr: number, grade: number, quality: number) => (stepOf(attr) * grade * quality) / 10
const isRate = (attr: number) => attrName[attr]?.rate === 1
const written = (attr: number, num: number) => (isRate(attr) ? `${num / 100}%` : num)
export const cellOf = (place: number) => CELLS[place]!

/** By attribute and grade of the roll. */
export const equipWash = table<typeof getEquipWash>()(
  Object.fromEntries(
    [...new Set(CELLS.flat())].map((type) => [
      type,
      { souId: Object.fromEntries(GRADES.map((grade) => [grade, { newId: [{ type }], quality: 10 * (grade + 1) }])) },
    ]),
  ),
)
/** Better pieces have more cells, which open ever later. */
const levelsOf = (quality: number) => (quality < 40 ? [1, 2, 3] : quality < 70 ? [1, 3, 5, 7] : [1, 3, 5, 8, 11, 15])
export const equipRefine = table<typeof getEquipRefine>()(
  Object.fromEntries(
    Object.values(equip).map(({ id, quality, attr }) => {
      const needLv = levelsOf(quality)
      const shown = needLv.flatMap((_, place) =>
        cellOf(place).map((one) => {
          const [least, most] = [GRADES[0]!, GRADES.at(-1)!].map((grade) => written(one, rollOf(one, grade, quality)))
          return { num: place + 1, des: `${attrName[one]!.name}+${least}～${most}` }
        }),
      )
      const row = {
        needLv,
        refineShow: shown,
        attr: [],
        addAttr: attr.map(({ id, num }) => ({ id, num: Math.max(1, Math.round(num / 10)) })),
        reforgeCost: [
          { id: OIL, num: quality / 10 },
          { id: COIN, num: 100 * quality },
        ],
        lockCost: [{ id: LOCK, num: 1 }],
      }
      return [id, row]
    }),
  ),
)
/** By ten times the grade of a piece: what each level takes. */
export const equipRefineLv = table<typeof getEquipRefineLv>()(
  Object.fromEntries(
    [...new Set(Object.values(equip).map(({ quality }) => quality))].map((quality) => {
      const most = levelsOf(quality).at(-1)! + 2
      const costs = Array.from({ length: most }, (_, i) => ({
        cost: [
          { id: ORE, num: ((i + 1) * quality) / 10 },
          { id: COIN, num: (i + 1) * 100 * quality },
        ],
      }))
      return [quality, { lv: numbered(costs) }]
    }),
  ),
)
