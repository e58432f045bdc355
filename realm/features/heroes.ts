import { vipLevel } from '../server/credit'
import { answers, holders, onArrival, own, refuse } from '../server/play'
import { newId, type Player } from '../server/world'
import { fighter } from '../tables/fighter'
import { KIND } from '../tables/itemNew'
import { roomForHeroes } from '../tables/vipAccess'

const BEGINS_WITH = 206
const make = (tid: number, stars: number) => {
  const { initialStar } = fighter[tid] ?? refuse('unknown')
  return { pid: newId(), tid, level: 1, stars: stars || initialStar, fightValue: 500 * initialStar }
}
export const heroes = own('heroes', (_: Player) => [make(BEGINS_WITH, 0)])

holders[KIND.hero] = {
  count: (me, tid) => heroes(me).filter((hero) => hero.tid === tid).length,
  give(me, tid, num, stars) {
    if (heroes(me).length + num > roomForHeroes(vipLevel(me))) refuse('bagFull')
    const added = Array.from({ length: num }, () => make(tid, stars))
    heroes(me).push(...added)
    me.push('ADD_PARTNER_NOTICE', { partnerInfos: added })
  },
  take: () => refuse('items'), // players choose which heroes to spend
}
onArrival.push((me) => me.push('PARTNER_UPDATE_LIST', { partnerInfos: heroes(me) }))

export default answers({})
