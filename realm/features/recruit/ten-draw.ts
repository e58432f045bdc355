/*
 * Offers tens of heroes that can be drawn again until one is taken. RECRUIT only stores the hero
 * ids under the card's id, and RECEIVE gives them out once the card's condition is met. Drawing
 * doesn't need the condition, so a ten may wait until the player gets that far.
 */
import { answers, claim, type Me, own, refuse } from '../../server/play'
import { KIND } from '../../tables/itemNew'
import { methodofTriads } from '../../tables/recruit/methodofTriads'
import { clearedOf } from '../main/stages'
import { levelOf } from '../social/player'
import { drawHeroes } from './recruit'

const STAGE = 1
const DRAWN = 1
const TAKEN = 2
const tens = own('tens', () => ({ drawn: {} as Record<number, number[]>, taken: [] as number[] }))
const entry = (me: Me, id: number) => {
  const heroes = tens(me).drawn[id] ?? []
  // Taken goes before drawn, because the heroes stay stored after they have been given.
  const status = tens(me).taken.includes(id) ? TAKEN : heroes.length ? DRAWN : 0
  return { id, status, fighterIds: heroes.map((key) => ({ key, value: 0, valueStr: '' })) }
}
const isReached = (me: Me, id: number) => {
  // Only the first condition of the first order counts; it is measured by stages cleared or else
  // by level.
  const { cond, num } = methodofTriads[id]!.order[1]!.condition[0]!
  return num <= (cond === STAGE ? clearedOf(me) : levelOf(me))
}

export default answers({
  METHODOF_TRIADS_INFO: (me) => ({ dataList: Object.keys(methodofTriads).map((id) => entry(me, Number(id))) }),
  METHODOF_TRIADS_RECRUIT(me, id) {
    const { fighterId } = methodofTriads[id] ?? refuse('unknown')
    if (tens(me).taken.includes(id)) refuse('taken')
    // A new ten replaces the stored one.
    tens(me).drawn[id] = [fighterId, ...drawHeroes(9).map((hero) => hero.id)] // whoever the card shows leads them
    return { data: entry(me, id) }
  },
  METHODOF_TRIADS_RECEIVE(me, id) {
    const heroes = tens(me).drawn[id] ?? refuse('unknown')
    if (!isReached(me, id)) refuse('early')
    claim(tens(me).taken, id)
    me.give(heroes.map((tid) => ({ type: KIND.hero, id: tid, num: 1 })))
    return { data: entry(me, id) }
  },
})
