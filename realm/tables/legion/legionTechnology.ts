import type { getLegionTec } from '#features/legion/technology/technology.tables'
import { AttributeType } from '#state/texts'
import { numbered, table } from '../rows'
import { JADE } from '../things'
import { DRAWING, legionPlace, SERVICE } from './legion'

legionPlace(510, '军团科技', { playerLv: 20, linkID: 61201 })

const { LIFE, SPEED, ATTACK, DEFENCE, CRIT } = AttributeType
const BLOCK = 42
const HARM = 43
const GUARD = 44
/** What each technology adds when it is lit for the first time, in their order. Later rounds add more. */
const FIRST: [attribute: number, num: number][] = [
  [LIFE, 300],
  [ATTACK, 40],
  [DEFENCE, 12],
  [SPEED, 2],
  [HARM, 20],
  [GUARD, 20],
  [CRIT, 30],
  [BLOCK, 30],
]
const ROUNDS = 20
const PROFESSIONS = 5
const round = (n: number) => ({
  level: 2 + Math.floor((n - 1) * 0.7),
  reset: [{ id: JADE, num: 100 + 20 * n }],
  consume: [
    { id: SERVICE, num: 20 + 10 * n },
    { id: DRAWING, num: 1 + n },
  ],
  attr: FIRST.map(([id, num]) => ({ id, num: Math.round(num * (0.9 + 0.1 * n)) })),
})
const subId = numbered(Array.from({ length: ROUNDS }, (_, i) => ({ id: i + 1, ...round(i + 1) })))
export const legionTec = table<typeof getLegionTec>()(numbered(Array.from({ length: PROFESSIONS }, () => ({ subId }))))
