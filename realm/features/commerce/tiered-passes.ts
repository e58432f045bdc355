// Passes that begin anew again and again: their seasons, and those that sell two tiers, each for itself.
import { heaped } from '#state/items'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { during, type Me, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { battlePassDraw } from '../../tables/commerce/passes'
import { SHOW } from '../../tables/factors'
import { mailUntaken } from '../social/mail'

export interface Pass {
  name: string
  /** Another number with each run; 0: none. */
  run: () => number
  endOf: () => number
  /** Points that a player had earned but not fetched when that run ended. */
  due?: (player: Player, run: number) => number
}
/** Runs of so many weeks. They begin on Mondays, and day 0 was a Thursday. */
export const everyWeeks = (weeks: number) => {
  const run = () => 1 + Math.floor(clock.week() / weeks)
  return { run, endOf: () => clock.startOf(clock.monday(weeks * run())) }
}

/** `taken`: by level, its parts: 1 is everybody's, 2 and 3 come with the tiers. */
const state = () => ({ points: 0, bought: [] as number[], taken: {} as Record<number, number[]> })
type State = ReturnType<typeof state>
const passes: Record<number, Pass & { stateOf: (me: Me) => State }> = {}

const levelsOf = (kind: number) => Object.entries(battlePassDraw[kind]!.id).map(([id, row]) => ({ id: Number(id), ...row }))
/** What the player could have by now, of a level or with 0 of all. */
const waiting = (kind: number, { points, bought, taken }: State, id = 0) => {
  const isBought = battlePassDraw[kind]!.chargeId.map((charge) => bought.includes(charge))
  return levelsOf(kind)
    .filter((row) => row.lv && row.need <= points && (!id || row.id === id))
    .flatMap(({ id: level, basicReward, highReward, highReward2 = [] }) =>
      [basicReward, highReward, highReward2]
        .map((items, i) => ({ level, part: i + 1, items }))
        .filter(({ part }) => (part === 1 || isBought[part - 2]) && !taken[level]?.includes(part)),
    )
}
/** `battlePassDraw` has its levels. Returns what raises a player's pass. What is left at its end comes by mail. */
export const addTieredPass = (kind: number, pass: Pass) => {
  const { run, due = () => 0 } = pass
  const of = during(run)(`pass${kind}`, state)
  const stateOf = (me: Me) => (run() ? of(me) : refuse('over'))
  passes[kind] = { ...pass, stateOf }
  mailUntaken<State>(`pass${kind}`, run, pass.name, ({ points, ...kept }, over, player) =>
    waiting(kind, { ...kept, points: points + due(player, over) }).flatMap(({ items }) => items),
  )
  return (me: Me, points: number) => {
    stateOf(me).points += points
    me.push('BATTLE_PASS_INFO', told(me, kind))
  }
}
export const isTiered = (kind: number) => !!passes[kind]

export const told = (me: Me, kind: number) => {
  const { run, endOf, stateOf } = passes[kind]!
  if (!run()) return { data: { type: kind, round: 1 } }
  const { points, bought, taken } = stateOf(me)
  const rewardKeyList = Object.entries(taken).map(([key, list]) => ({ key: Number(key), list }))
  return { data: { type: kind, round: 1, point: points, endTime: endOf(), isBuyList: bought, rewardKeyList } }
}

sold.push((me, charge) => {
  const kind = Object.keys(passes)
    .map(Number)
    .find((one) => battlePassDraw[one]!.chargeId.includes(charge))
  if (!kind) return false
  const { bought } = passes[kind]!.stateOf(me)
  if (bought.includes(charge)) refuse('soldOut')
  bought.push(charge)
  me.push('BATTLE_PASS_INFO', told(me, kind))
  const { highReward = [], highReward2 = [] } = levelsOf(kind).find(({ lv }) => !lv) ?? {}
  me.give(battlePassDraw[kind]!.chargeId.indexOf(charge) ? highReward2 : highReward, SHOW.window)
  return true
})

export const claimLevels = (me: Me, kind: number, id: number) => {
  const mine = passes[kind]!.stateOf(me)
  const parts = waiting(kind, mine, id)
  if (!parts.length) refuse('early')
  for (const { level, part } of parts) mine.taken[level] = [...(mine.taken[level] ?? []), part]
  me.give(heaped(parts.flatMap(({ items }) => items)), SHOW.window)
  return told(me, kind)
}
export default {}
