import type { getBlocLevel } from '#features/legion/membership/membership.tables'
import { ARMY, RENAMING, SECTION } from '#features/legion/membership/settings'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { parameter } from '../parameter'
import { extend, numbered, table } from '../rows'
import { addShop, sale } from '../shopNew'
import { type Gives, system } from '../system'
import { JADE } from '../things'

/** From this level of the lord's on he finds a legion, and the functions in it, unless they ask for more. */
export const LEGION_LEVEL = 19
interface Place {
  playerLv?: number
  linkID?: number
  gives?: Gives
}
/** A function of the legion's, and the way to it. */
export const legionPlace = (id: number, name: string, { playerLv = LEGION_LEVEL, linkID = id, gives = [] }: Place = {}) => {
  extend(functionOpen, { [id]: { name, playerLv } })
  extend(system, { [id]: { name, functionId: id, linkID, gives } })
}
legionPlace(PC.ARMY_ID, '军团')
legionPlace(509, '军团大厅')

export const CARD = 1050
/** What it costs to found a legion, also for VIPs; to recruit for it; to rename it. */
export const prices = { create: 500, vip: 3, vipCreate: 300, recruit: 300, rename: 500 }
/** To so many legions one may apply at a time. */
export const MOST_APPLICATIONS = 5
extend(parameter, {
  [ARMY]: {
    sec: {
      [SECTION.cost]: { value: `1:${prices.create};${prices.vip}:${prices.vipCreate}` },
      [SECTION.card]: { value: String(CARD) },
    },
  },
})
extend(factors, { [RENAMING]: { value: `[1,${JADE},${prices.rename}]` } })
/** What technology takes, and what a blessing costs. */
export const DRAWING = 1051
export const LAMP = 1052
/** A red packet to be sent. */
export const PACKET = 1017
extend(itemNew, {
  [CARD]: item('军团改名卡', 'brush', 6, '军团长可凭此卡为军团另取新名。'),
  [DRAWING]: item('科技图纸', 'map', 5, '能工巧匠绘制的图纸，用于点亮军团科技。'),
  [LAMP]: item('祈愿天灯', 'lantern', 4, '在聚贤阁为同袍点上一盏，助其早日得偿所愿。'),
})

const HIGHEST = 15
/** How many members a level takes, and what they must have given for it together. */
export const blocLevel = table<typeof getBlocLevel>()(
  numbered(Array.from({ length: HIGHEST }, (_, i) => ({ personNum: 20 + 2 * i, funds: 1500 * i * (i + 1) }))),
)

const BEAST_FOOD = 4301
const SPIRIT_EGG = 4312
/** Earned by whatever is done for the legion. */
export const SERVICE = 19
export const STORE = 3121
addShop(STORE, {
  name: '军团商店',
  group: 2,
  playerLv: LEGION_LEVEL,
  coin: SERVICE,
  desc: '为军团出过力的人，军需官都记着。贡献在此可换军中用度。',
  goods: [
    sale(1010, 1, 300, { only: 3 }),
    sale(1012, 10, 200, { only: 5 }),
    sale(1013, 3, 240, { only: 3 }),
    sale(1006, 5, 100, { only: 10 }),
    sale(1021, 20, 80, { only: 10 }),
    sale(1015, 1, 1200, { only: 1 }),
    sale(1011, 1, 2000, { only: 1 }),
    sale(DRAWING, 5, 150, { only: 4 }),
    sale(LAMP, 5, 100, { only: 4 }),
    sale(CARD, 1, 3000, { only: 1 }),
    sale(PACKET, 1, 200, { only: 2 }),
    sale(BEAST_FOOD, 20, 100, { only: 5 }),
    sale(SPIRIT_EGG, 1, 300, { only: 2 }),
  ],
})
