// Passes that sell two tiers, each for itself.
import type { Item } from '#state/items'
import { sold } from '../server/credit'
import { during, type Me, refuse } from '../server/play'
import { SHOW } from '../tables/factors'
import { battlePassDraw } from '../tables/passes'

interface Pass {
  /** Changes with each run; 0: none. */
  run: () => number
  endOf: () => number
  scoreOf: (me: Me) => number
}
/** `taken`: by level, its parts: 1 is everybody's, 2 and 3 come with the tiers. */
const state = () => ({ bought: [] as number[], taken: {} as Record<number, number[]> })
/**
 * Filled by `addTieredPass`; the lookups with `!` below count on the kind having been added.
 */
const passes: Record<number, Pass & { stateOf: (me: Me) => ReturnType<typeof state> }> = {}
/** `battlePassDraw` has its rows. */
export const addTieredPass = (kind: number, pass: Pass) => {
  const stateOf = during(pass.run)(`pass${kind}`, state)
  // Outside a run `stateOf` refuses instead of handing out a state, so buying and claiming stop
  // there without a check of their own.
  passes[kind] = { ...pass, stateOf: (me) => (pass.run() ? stateOf(me) : refuse('over')) }
}
export const isTiered = (kind: number) => !!passes[kind]

const rowsOf = (kind: number) => Object.entries(battlePassDraw[kind]!.id).map(([id, row]) => ({ id: Number(id), ...row }))
export const told = (me: Me, kind: number) => {
  const { run, endOf, scoreOf, stateOf } = passes[kind]!
  // Has to come before `stateOf`, which would refuse: whoever asks about a pass that is over still
  // gets an answer.
  if (!run()) return { data: { type: kind, round: 1 } }
  const { bought, taken } = stateOf(me)
  const rewardKeyList = Object.entries(taken).map(([key, list]) => ({ key: Number(key), list }))
  return { data: { type: kind, round: 1, point: scoreOf(me), endTime: endOf(), isBuyList: bought, rewardKeyList } }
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
  // The row with `lv` 0 is no level to reach; it holds what a tier gives on purchase. The first
  // charge id brings its `highReward`, another one its `highReward2`.
  const { highReward = [], highReward2 = [] } = rowsOf(kind).find(({ lv }) => !lv) ?? {}
  me.give(battlePassDraw[kind]!.chargeId.indexOf(charge) ? highReward2 : highReward, SHOW.window)
  return true
})

/** What the player can have of a level, or with 0 of all. */
export const claimLevels = (me: Me, kind: number, id: number) => {
  const { scoreOf, stateOf } = passes[kind]!
  const { bought, taken } = stateOf(me)
  const { chargeId } = battlePassDraw[kind]!
  // The row with `lv` 0 stays out, since the purchase itself pays it.
  const reached = rowsOf(kind).filter((row) => row.lv && row.need <= scoreOf(me) && (!id || row.id === id))
  const rewards = reached.flatMap(({ id: level, basicReward, highReward, highReward2 = [] }) => {
    const parts: [number, Item[]][] = [
      [1, basicReward],
      ...[highReward, highReward2].flatMap((part, tier): [number, Item[]][] =>
        bought.includes(chargeId[tier]!) ? [[tier + 2, part]] : [],
      ),
    ]
    // A tier bought late still pays for levels claimed earlier: with `taken[4]` at [1] and the
    // first charge id bought since, parts 1 and 2 are open, 2 is waiting, and the list becomes [1,
    // 2].
    const waiting = parts.filter(([part]) => !taken[level]?.includes(part))
    taken[level] = [...(taken[level] ?? []), ...waiting.map(([part]) => part)]
    return waiting.flatMap(([, items]) => items)
  })
  // With levels in reach but nothing waiting it is 'taken'; with none in reach, or an unknown id,
  // 'early'.
  if (!rewards.length) refuse(reached.length ? 'taken' : 'early')
  me.give(rewards, SHOW.window)
  return told(me, kind)
}
export default {}
