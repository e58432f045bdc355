/*
 * Sets out the ladder of ten offices: what rising takes, what an office gives once and daily, and
 * which dress comes with it. It also registers merit, the item paid for rising, and the functions
 * for the lord, his dress and his titles.
 */
import type { getRoleOfficial } from '#features/heroes/lord/lord.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { functionIcon, icon, PEOPLE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, HERO_EXP, PILL, SUMMONS } from '../things'

/** What offices are won with. */
export const MERIT = 1041
extend(itemNew, { [MERIT]: item('功勋文牒', 'letter', 5, '记载功勋的文牒，用于提升主公的官职。') })
extend(functionOpen, {
  [PC.LEADMAIN]: { name: '主公', playerLv: 3 },
  [PC.LEADFASHION]: { name: '主公时装', playerLv: 3 },
  [PC.TITLE]: { name: '称号', playerLv: 3 },
})
extend(functionIcon, { [PC.LEADMAIN]: icon(PC.LEADMAIN, PEOPLE, 1, 0, ['主公', 'crown-people']) })
extend(system, { [PC.LEADMAIN]: { name: '官职俸禄', functionId: PC.LEADMAIN, linkID: PC.LEADMAIN, gives: ['roleOfficial'] } })

const { LIFE, ATTACK, DEFENCE } = AttributeType
/**
 * The order is the rank, counted from 1. `COURT` means the fifth, and the text of the court dress
 * in `roleInfo` names it too, so an office put in before it would part the two.
 */
const OFFICES = ['亭长', '县尉', '县令', '郡丞', '太守', '刺史', '州牧', '九卿', '三公', '丞相']
/** The office with which court dress comes. */
const COURT = { office: 5, dress: 3 }

export const roleOfficial = table<typeof getRoleOfficial>()(
  Object.fromEntries(
    OFFICES.map((name, i) => {
      // Costs and attributes grow with the square of the rank, rewards only evenly. Rank 5 asks
      // for level 25 and 75 merit, gives 2500 life, and pays 7 merit a day.
      const rank = i + 1
      return [
        rank,
        {
          name,
          // what rising from here takes
          level: 5 * rank,
          cost: [{ id: MERIT, num: 3 * rank * rank }],
          attr: [
            { id: LIFE, num: 100 * rank * rank },
            { id: ATTACK, num: 12 * rank * rank },
            { id: DEFENCE, num: 5 * rank * rank },
          ],
          reward: [
            { id: SUMMONS, num: rank },
            { id: PILL, num: 2 * rank },
            { id: COIN, num: 20_000 * rank },
          ],
          dailyReward: [
            { id: MERIT, num: 2 + rank },
            { id: COIN, num: 10_000 * rank },
            { id: HERO_EXP, num: 2000 * rank },
          ],
          skin: rank === COURT.office ? COURT.dress : 0,
        },
      ]
    }),
  ),
)
