import { grandBill, PackLine, saleWall, timeLeft } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { hint, layout, list, whole } from '#layout'

/** A hero in his light, and the packs that are for him. */
export const FighterGiftMainViewUI = layout([
  whole([
    saleWall(),
    grandBill('sale/scene/lvbu--red.png', '武将献礼', [
      timeLeft(),
      { txtRecharge: hint('活动期间已充值：99999元', { w: 316, align: 'left' }) },
    ]),
    { list: list(PackLine, { y: 590, w: 700, bottom: FOOT + 8, gap: 8 }) },
  ]),
  whole(foot([])),
])
