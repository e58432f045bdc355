/*
 * Sets up six guarded seats spread over three halls, each with its battle, its rewards and a title
 * of its own. Everything about a seat comes from its line in seats, and its position there
 * supplies the numbers that link the title, the table row and the fight. Battles are registered
 * while the table is being built.
 */
import { DRESS } from '#features/heroes/lord/kinds'
import type { getWarTemple, warTempleHallRows } from '#features/pve/war-temple/war-temple.tables'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { functionOpen } from '../functionOpen'
import { dressUp } from '../heroes/dressUp'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, SCROLL, TONIC } from '../things'
import { tipsShow } from '../tipsShow'
import { SUN } from './stargazing'

extend(functionOpen, { [PC.WARTEMPLE]: { name: '战神殿', playerLv: 17 } })
extend(system, { [PC.WARTEMPLE]: { name: '战神殿', functionId: PC.WARTEMPLE, linkID: PC.WARTEMPLE, gives: ['warTemple'] } })
extend(tipsShow, {
  980001: {
    text: '六位战神各守一座。每胜一场，守将便进化一次，下次相见更为强大。<br/>可选择连续挑战1、5、10次，落败即止，只消耗已进行的次数。<br/>进化次数最多者为该座殿主，并获赠专属称号。<br/>在前一殿取胜达到要求，方可进入下一殿。',
  },
})
/** Fights of a day. */
export const TIMES = 20

const title = (name: string) => ({ type: DRESS.title, name, icon: name, showType: 1, showRes: name, show: 1, gainWay: '成为战神殿殿主' })
/**
 * Append rather than insert: position i gives row i + 1, title 211 + i and battle 980,001 + i, so
 * a line put in the middle would shift all that follow.
 */
const seats: [hall: number, num: number, hero: number, name: string, power: number][] = [
  [1, 1, 105, '古之恶来', 14],
  [1, 2, 204, '万人之敌', 16],
  [1, 3, 303, '锦帆无畏', 18],
  [2, 1, 103, '威震逍遥', 26],
  [2, 2, 203, '一身是胆', 30],
  [3, 1, 401, '天下无敌', 44],
]
extend(dressUp, Object.fromEntries(seats.map(([, , , name], i) => [211 + i, title(name)])))
export const warTemple = table<typeof getWarTemple>()(
  Object.fromEntries(
    seats.map(([hall, num, showFighter, , power], i) => {
      const battleId = 980_001 + i
      hold(battleId, power, showFighter)
      // Amounts grow with the hall: the third gives 6 SCROLL, 3 TONIC, 6000 COIN and, alone among
      // them, 1 SUN.
      const reward = [
        { id: SCROLL, num: 2 * hall },
        { id: TONIC, num: hall },
        { id: COIN, num: 2000 * hall },
        ...(hall > 2 ? [{ id: SUN, num: 1 }] : []),
      ]
      return [i + 1, { key: [hall, num] as const, showFighter, dressUpId: 211 + i, battleId, reward }]
    }),
  ),
)
/**
 * Keys are the hall numbers used in seats. The first hall asks for no wins, as none comes before
 * it.
 */
export const warTempleHall = table<(id: number) => ReturnType<typeof warTempleHallRows>[number]>()({
  1: { name: '前殿', lv: 17, wins: 0 },
  2: { name: '中殿', lv: 20, wins: 9 },
  3: { name: '正殿', lv: 25, wins: 10 },
})
