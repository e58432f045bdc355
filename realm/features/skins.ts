/*
 * Lets players unlock, raise, wear and break up skins, and turns owned skins into strength for
 * their heroes. The level record is the one source of ownership, and the strengthener registered
 * here reads it whenever a hero's strength is worked out. Requests that change it therefore call
 * `everybodyGains` afterwards.
 */
import { answers, claim, type Me, own, pairs, refuse } from '../server/play'
import { fighterSkin } from '../tables/fighterSkin'
import { everybodyGains, heroes, raise, strengtheners } from './heroes'

/** By skin: its level. */
const skins = own('skins', () => ({}) as Record<number, number>)
const levelOf = (me: Me, skin: number) => skins(me)[skin] ?? refuse('unknown')
const rowOf = (skin: number) => fighterSkin[skin] ?? refuse('unknown')
/**
 * Dresses all copies of the hero that the player has; skin 0 undresses them.
 */
const dress = (me: Me, tid: number, skin: number) => {
  for (const { pid } of heroes(me).filter((hero) => hero.tid === tid)) raise(me, pid, { wearSkin: skin })
}
strengtheners.push((me, { tid }) =>
  Object.entries(skins(me)).flatMap(([id, level]) => {
    const { fighter, lv } = fighterSkin[Number(id)]!
    const { attrOwn, attrAll } = lv[level]!
    // An owned skin helps all heroes, worn or not; its own fighter gets `attrOwn` on top.
    return fighter === tid ? [...attrOwn, ...attrAll] : attrAll
  }),
)

export default answers({
  FIGHTER_SKIN_GET_INFO: (me) => ({ skins: Object.keys(skins(me)).map(Number), skinLevels: pairs(skins(me)) }),
  FIGHTER_SKIN_UNLOCK(me, fighterId, skinId) {
    const { fighter, cost } = rowOf(skinId)
    if (fighter !== fighterId) refuse('unknown')
    // The list is a throwaway copy, so the claim serves only to refuse a skin already owned.
    // Ownership is recorded by level 0 below, which is why 0 mustn't be read as missing.
    claim(Object.keys(skins(me)).map(Number), skinId)
    me.take(cost.slice(0, 1))
    skins(me)[skinId] = 0
    everybodyGains(me)
    dress(me, fighter, skinId)
    return { fighterId, skinId, wearSkin: skinId }
  },
  FIGHTER_SKIN_LEVELUP(me, skinId) {
    const level = levelOf(me, skinId) + 1
    // No row for the next level means the skin is full, found out before anything is paid.
    const { costLv } = rowOf(skinId).lv[level] ?? refuse('full')
    me.take(costLv.slice(0, 1))
    skins(me)[skinId] = level
    everybodyGains(me)
    return { skinId, level }
  },
  FIGHTER_SKIN_WEAR(me, fighterId, skinId) {
    // Skin 0 skips the checks, since taking off needs no ownership. `levelOf` is called for its
    // refusal of skins not owned.
    if (skinId && (levelOf(me, skinId) < 0 || rowOf(skinId).fighter !== fighterId)) refuse('unknown')
    dress(me, fighterId, skinId)
    return { fighterId, skinId }
  },
  FIGHTER_SKIN_DECOMPOSE(me, skinId) {
    // What comes back depends on the level, so it's read before the skin is deleted.
    const { recycle } = rowOf(skinId).lv[levelOf(me, skinId)]!
    delete skins(me)[skinId]
    for (const { tid } of heroes(me).filter((hero) => hero.wearSkin === skinId)) dress(me, tid, 0)
    everybodyGains(me)
    me.give(recycle.slice(0, 1), 30)
    return { skinId }
  },
})
