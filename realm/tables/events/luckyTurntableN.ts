import type { getLuckyTurntableN } from '#features/events/luck-wheel/luck-wheel.tables'
import { PC } from '#state/function-ids'
import { addEvent } from '../event'
import { MORE } from '../functionIcon'
import { numbered, table } from '../rows'
import { CHEST, COIN, JADE, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'

/** A roll a day is free; each further one comes with so many yuan recharged that day. */
export const FREE = 1
export const EACH = 30
export const MOST = 10
addEvent(PC.LUCKWHEEL, {
  id: 3230,
  name: '幸运转盘',
  playerLv: 8,
  icon: [MORE, 4, 0, ['转盘', 'wheel-feast']],
  gives: ['luckyTurntableN'],
  runs: [], // it is always there
  help: { 323001: `每日可免费转动一次。<br/>当日每累计充值${EACH}元，可再转动一次，每日至多${MOST}次。<br/>次数每日零点重置。` },
})
/** Great and small in turn, so that the wheel always nearly stops at something great. */
const PRIZES: [id: number, num: number, chance: number][] = [
  [JADE, 888, 5],
  [COIN, 20_000, 245],
  [PLAQUE, 1, 40],
  [TONIC, 3, 235],
  [CHEST, 1, 15],
  [SCROLL, 5, 235],
  [TALLY, 2, 65],
  [SUMMONS, 1, 160],
]
export const luckyTurntableN = table<typeof getLuckyTurntableN>()(
  numbered(PRIZES.map(([id, num, chance]) => ({ reward: [{ id, num }], chance }))),
)
