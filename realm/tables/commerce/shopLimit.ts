import { type getShopLimit, shopLimitType } from '#features/commerce/progress-shop/progress-shop.tables'
import { numbered, table } from '../rows'
import { JADE } from '../things'

const good = (insId: number, id: number, num: number, price: number, limit: number, tag = '') => ({
  insId,
  limit,
  tag,
  cost: [{ id: JADE, num: price }],
  reward: [{ id, num }],
})
/** The number of a stage: its chapter, and its place in it; 0: open from the start. */
const stage = (chapter: number, ins: number) => 30_000 + 100 * chapter + ins

/** By place, from 1 on. */
export const shopLimit = table<typeof getShopLimit>()({
  [shopLimitType.type_1]: {
    id: numbered([
      good(0, 1010, 5, 250, 2, '超值'),
      good(stage(1, 5), 1006, 20, 100, 5),
      good(stage(1, 10), 3201, 50, 120, 5),
      good(stage(2, 5), 1012, 50, 160, 5),
      good(stage(2, 10), 1011, 1, 180, 2, '五折'),
      good(stage(3, 10), 1013, 30, 240, 5),
      good(stage(4, 5), 1015, 2, 400, 5),
      good(stage(4, 10), 5103, 2, 320, 3),
      good(stage(5, 5), 1011, 5, 980, 2, '超值'),
      good(stage(5, 10), 1014, 1, 480, 3),
    ]),
  },
  [shopLimitType.type_2]: {
    id: numbered([
      good(0, 1012, 20, 60, 5, '超值'),
      good(10, 4200, 30, 100, 5),
      good(20, 5101, 50, 120, 5),
      good(30, 3102, 5, 180, 3),
      good(50, 1013, 50, 360, 3),
      good(80, 5104, 3, 480, 3),
      good(100, 1015, 5, 880, 3, '限量'),
      good(120, 1014, 2, 880, 2),
    ]),
  },
})
