import type { getFighterDisplace } from '#features/heroes/hub/hub.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { JADE, SOUL } from '../things'

const ORDER = 12
extend(functionOpen, { [PC.TONG_QUE]: { name: '铜雀台', playerLv: 2 } })
extend(system, { [PC.TONG_QUE]: { name: '铜雀台', functionId: PC.TONG_QUE, linkID: PC.TONG_QUE, gives: [SOUL] } })
/** What a rebirth costs, by bands of levels, and a roll-back. */
extend(factors, {
  1615: { value: `[1,30,${JADE},10];[30,60,${JADE},30];[60,100,${JADE},60];[100,0,${JADE},100]` },
  1616: { value: `[1,${JADE},200]` },
})

/** Men become men of the other realms; gods and demons keep to themselves. */
const MEN = [1, 2, 3]
const OTHERS = [5, 6]
const stars = Object.fromEntries(
  [7, 8, 9, 10, 11, 12, 13].map((star) => [star, { costItem: [{ id: ORDER, num: 20 * (star - 5) }], num: star < 10 ? 1 : 2 }]),
)
export const fighterDisplace = table<typeof getFighterDisplace>()(
  Object.fromEntries([...MEN, ...OTHERS].map((camp) => [camp, { star: stars, targetCamp: MEN.includes(camp) ? MEN : OTHERS }])),
)
