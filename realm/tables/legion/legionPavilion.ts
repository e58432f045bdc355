import { PERIOD } from '#features/commerce/shop/shop.tables'
import type { getJuxianPavilion } from '#features/legion/pavilion/pavilion.tables'
import { BLESSING, THANKS, WHOLE } from '#features/legion/pavilion/rules'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { extend, table } from '../rows'
import { addShop, sale } from '../shopNew'
import { tipsShow } from '../tipsShow'
import { LAMP, legionPlace, SERVICE } from './legion'

const LEVEL = 22
legionPlace(580, '聚贤阁', { playerLv: LEVEL, gives: [THANKS, SERVICE] })
export const FULL = 100
extend(factors, { [BLESSING]: { value: `[2,${LAMP},1]` }, [WHOLE]: { value: String(FULL) } })
extend(tipsShow, {
  500010: {
    text: '每日可祈愿一名曾经拥有的武将，祈愿后当日不可更改。<br/>同袍每为你点一盏天灯，祈愿进度便前进一步；进度越高，领取的武将碎片越多。<br/>为同袍助愿可获得花笺与军团贡献，花笺可在聚贤商店兑换。<br/>每日0点，未领取的碎片将通过邮件发放。',
  },
})

/** How many pieces a whole wish brings, by the hero's first stars. */
const PIECES: Record<number, number> = { 3: 20, 4: 10, 5: 5 }
const HIGHEST_CAMP = 6
const heroes = Object.values(fighter).filter(({ camp, initialStar }) => camp <= HIGHEST_CAMP && PIECES[initialStar])
export const juxianPavilion = table<typeof getJuxianPavilion, 'pieces'>()(
  Object.fromEntries(
    heroes.map(({ id: generals, camp, initialStar }, i) => [
      i + 1,
      { camp, generals, item: 2000 + generals, pieces: PIECES[initialStar]! },
    ]),
  ),
)

/** The better ones, who bring a skill. */
const DEPUTIES = [841_060, 841_070, 841_080, 841_090, 841_100, 841_110]
const DEPUTY_ORDER = 4300
addShop(3126, {
  name: '聚贤商店',
  group: 2,
  playerLv: LEVEL,
  coin: THANKS,
  desc: '一盏天灯，一纸花笺。助人者，人恒助之。',
  goods: [
    sale(1010, 1, 60, { only: 3 }),
    sale(1012, 10, 50, { only: 5 }),
    sale(1013, 3, 50, { only: 3 }),
    sale(1023, 10, 30, { only: 5 }),
    sale(1026, 1, 80, { only: 2 }),
    sale(1015, 1, 250, { only: 1 }),
    sale(1011, 1, 400, { only: 1 }),
    sale(DEPUTY_ORDER, 10, 60, { only: 3 }),
    ...DEPUTIES.map((deputy) => sale(deputy, 1, 200, { only: 1, onlyType: PERIOD.week })),
  ],
})
