import type { firstTopupNewRows, getFirstTopup } from '#features/commerce/first-recharge/first-recharge.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { factors } from '../factors'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, type Things, things } from '../things'
import { timesWorth } from '../worth'

extend(functionOpen, { [PC.FIRSTCHARG_ID]: { name: '首充豪礼', playerLv: 4 }, [PC.FIRST_PAY]: { name: '首充献礼', playerLv: 4 } })
extend(functionIcon, {
  534: icon(PC.FIRSTCHARG_ID, MORE, 1, 1, ['豪礼', 'packet-war']),
  630: icon(PC.FIRST_PAY, MORE, 1, 0, ['献礼', 'royalChest-feast']),
})
const RECHARGE = 53_400
extend(system, { [RECHARGE]: { name: '首充豪礼', functionId: PC.FIRSTCHARG_ID, linkID: PC.FIRSTCHARG_ID, gives: ['firstTopup'] } })

const ZHAOYUN = 203
const SUNSHANGXIANG = 302
const LVBU = 401
const DIAOCHAN = 402
const tier = (need: number, hero: number, ...[first = [], ...days]: Things[]) => ({
  name: `累充${need}元`,
  need,
  hero,
  value: 100 * Math.floor(timesWorth(things([hero, 1], ...first, ...days.flat()), need)),
  time: numbered([[[hero, 1] as const, ...first], ...days].map((day) => things(...day))),
})
export const firstTopup = table<typeof getFirstTopup>()({
  1: tier(
    6,
    ZHAOYUN,
    [[HERO_EXP, 50_000]],
    [
      [SUMMONS, 10],
      [COIN, 80_000],
    ],
    [
      [PLAQUE, 5],
      [BREAKSTONE, 200],
    ],
  ),
  2: tier(
    68,
    DIAOCHAN,
    [[JADE, 680]],
    [
      [PLAQUE, 10],
      [SCROLL, 40],
    ],
    [
      [TALLY, 3],
      [PILL, 30],
    ],
  ),
  3: tier(
    198,
    LVBU,
    [[JADE, 1980]],
    [
      [PLAQUE, 40],
      [BREAKSTONE, 800],
    ],
    [
      [TALLY, 12],
      [PILL, 120],
    ],
  ),
})

/** The gifts show themselves after this stage. */
const SHOWN_AFTER = 2731
const FIRST = 11_130
const STAGE = 30_105
extend(factors, { [SHOWN_AFTER]: { value: String(STAGE) } })
extend(charge, { [FIRST]: pack('首充献礼·壹', 600), [FIRST + 1]: pack('首充献礼·贰', 1200), [FIRST + 2]: pack('首充献礼·叁', 3000) })
const gift = (nextID: number, name: string, chargeId: number, ...reward: [id: number, num: number][]) => ({
  nextID,
  name,
  chargeId,
  reward: things(...reward),
})
export const firstTopupNew = table<() => ReturnType<typeof firstTopupNewRows>[number]>()({
  1: gift(2, '第一礼', FIRST, [JADE, 60], [PLAQUE, 2], [HERO_EXP, 20_000], [COIN, 50_000]),
  2: gift(3, '第二礼', FIRST + 1, [JADE, 120], [PLAQUE, 4], [BREAKSTONE, 150], [COIN, 80_000]),
  3: gift(0, '第三礼', FIRST + 2, [JADE, 300], [SUNSHANGXIANG, 1], [PLAQUE, 8], [HERO_EXP, 80_000]),
})
