import type { Partly } from '#net/codec'
import type { Reply } from '#net/messages'
import { set } from '#set'
import { vipLevel } from '../server/credit'
import { answers, holders, type Me, onArrival, own, refuse } from '../server/play'
import { newId, type Player } from '../server/world'
import { fighter } from '../tables/fighter'
import { KIND } from '../tables/itemNew'
import { roomForHeroes } from '../tables/vipAccess'

/** What the realm knows of a hero; the rest of the record is empty until a feature fills it in. */
type Hero = Partly<Reply<'PARTNER_BASE_BO'>['partnerInfo']> & Record<'pid' | 'tid' | 'level' | 'stars' | 'fightValue', number>
const BEGINS_WITH = 206
const make = (tid: number, stars: number): Hero => {
  const { initialStar } = fighter[tid] ?? refuse('unknown')
  const fightValue = 500 * initialStar
  // by attribute: life, attack, defence
  const attributes = [0, 5 * fightValue, fightValue / 4, fightValue / 10]
  return { pid: newId(), tid, level: 1, stars: stars || initialStar, fightValue, attributes }
}
export const heroes = own('heroes', (_: Player) => [make(BEGINS_WITH, 0)])

export const heroOf = (me: Me, pid: number) => heroes(me).find((hero) => hero.pid === pid) ?? refuse('unknown')
/** Changes a hero, of which the client hears before the answer. */
export const raise = (me: Me, pid: number, change: Partial<Hero>) => {
  const hero = set(heroOf(me, pid), change)
  me.push('PUSH_PARTNER_INFO', { partnerInfos: [hero] })
  return hero
}
/** Takes the heroes that the player has chosen as material. The client removes them by the lists of the answer. */
export const spend = (me: Me, pids: readonly number[], fits: (hero: Hero) => boolean = () => true) => {
  for (const pid of pids) {
    const hero = heroOf(me, pid)
    if (hero.lock || !fits(hero)) refuse('hero')
    heroes(me).splice(heroes(me).indexOf(hero), 1)
  }
}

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
