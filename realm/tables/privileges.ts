import type { getSuperPGift } from '#features/commerce/privilege-cards/privilege-cards.store'
import { PC } from '#state/function-ids'
import type { getPrivilegeGift } from '#state/functions.tables'
import { charge, pack } from './charge'
import { functionOpen } from './functionOpen'
import { extend, table } from './rows'

/** The cards, and the kinds of rights that they give. */
export const CARD = { hunt: 3, eggs: 10 }
export const RIGHT = { hunt: 1, eggs: 13 }
const [HUNT_CARD, EGGS_CARD] = [11020, 11021]
extend(charge, { [HUNT_CARD]: pack('添宝特权', 3000), [EGGS_CARD]: pack('孵化特权', 3000) })
export const privilegeGift = table<typeof getPrivilegeGift>()({
  [CARD.hunt]: {
    chargeId: HUNT_CARD,
    reward: [{ id: 2, num: 300 }],
    describe: '激活添宝特权，使用玉币召唤消耗减少，免费召唤冷却天数减一天',
  },
  [CARD.eggs]: { chargeId: EGGS_CARD, reward: [{ id: 2, num: 300 }], describe: '激活孵化特权，三个孵化槽可同时孵化灵蛋' },
})
export const privilegeNew = table()({
  /** A discount, in ten thousandths. */
  1: { function: [{ type: RIGHT.hunt, value: 1000 }] },
  2: { function: [{ type: RIGHT.eggs, value: 1 }] },
})
/** Ten draws of the higher kind, when it is bought and on each day after. */
const RECRUIT_PACK = 11022
extend(functionOpen, { [PC.SUPERGIFT]: { name: '超值特权', playerLv: 8 } })
extend(charge, { [RECRUIT_PACK]: pack('招募特权', 9800) })
export const superPGift = table<typeof getSuperPGift>()({
  1001: { name: '招募特权', reward: [{ id: 1011, num: 10 }], chargeId: RECRUIT_PACK, times: 1, lv: 8 },
})
