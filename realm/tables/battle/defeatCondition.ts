import type { getDefeatCondition } from '#battle/battle.tables'
import { table } from '../rows'

/** What a fight may ask for: so many of a kind of fighter or of a camp in the team; an end within so many rounds; no more than so many fallen. */
export const ASKS = { kind: 200, camp: 210, rounds: 1, fallen: 2 }
const CAMPS = { 1: '魏国', 2: '蜀国', 3: '吴国', 5: '神将', 6: '魔将' }
const ask = (described: string, type: number, limit: number, num = 0) => ({ described, type: [type], limit: [limit], num: [num] })

export const ofCamp = (camp: number, num: number) => 10 * camp + num
export const VICTORY = 100
export const QUICK = 101
export const FEW_FALLEN = 102
export const UNHURT = 103
export const defeatCondition = table<typeof getDefeatCondition>()({
  ...Object.fromEntries(
    Object.entries(CAMPS).flatMap(([camp, name]) =>
      [1, 2].map((num) => [ofCamp(Number(camp), num), ask(`至少上阵${num}名${name}武将`, ASKS.camp, Number(camp), num)]),
    ),
  ),
  [VICTORY]: { described: '战斗胜利', type: [], limit: [], num: [] },
  [QUICK]: ask('8回合内获胜', ASKS.rounds, 8),
  [FEW_FALLEN]: ask('阵亡武将不超过1名', ASKS.fallen, 1),
  [UNHURT]: ask('全员存活', ASKS.fallen, 0),
})
