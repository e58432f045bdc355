/*
 * Manages the skins a player owns, who wears them and what they add to strength. Ownership, levels
 * and expiry lie with outfits; the code here keeps wearSkin on the heroes in step with them. A
 * look belongs to a tid, so dress changes all heroes of that tid together.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, pairs, refuse } from '../../server/play'
import { fighterSkin } from '../../tables/heroes/fighterSkin'
import { heroes, raise, strengtheners } from './heroes'
import { outfits } from './outfits'

const dress = (me: Me, tid: number, skin: number) => {
  for (const { pid } of heroes(me).filter((hero) => hero.tid === tid)) raise(me, pid, { wearSkin: skin })
}
const undress = (me: Me, skin: number) => {
  for (const tid of new Set(heroes(me).flatMap((hero) => (hero.wearSkin === skin ? hero.tid : [])))) dress(me, tid, 0)
}
const skins = outfits('skins', fighterSkin, (me, skin) => {
  undress(me, skin)
  me.push('FIGHTER_SKIN_EXPIRE_NOTIFY', {})
})
strengtheners.push((me, { tid }) =>
  Object.entries(skins.levels(me)).flatMap(([id, level]) => {
    // Each owned skin counts, worn or not: attrAll goes to every hero, attrOwn only to the fighter
    // it was made for.
    const { fighter, lv } = fighterSkin[Number(id)]!
    const { attrOwn, attrAll } = lv[level]!
    return fighter === tid ? [...attrOwn, ...attrAll] : attrAll
  }),
)

export const hasSkin = (me: Me, skin: number) => skin in skins.levels(me)

export default answers(PC.FIGHTER_SKIN, {
  FIGHTER_SKIN_GET_INFO: (me) => ({ skins: Object.keys(skins.levels(me)).map(Number), skinLevels: pairs(skins.levels(me)) }),
  FIGHTER_SKIN_UNLOCK(me, fighterId, skinId) {
    if (skins.rowOf(skinId).fighter !== fighterId) refuse('unknown')
    skins.unlock(me, skinId)
    dress(me, fighterId, skinId)
    return { fighterId, skinId, wearSkin: skinId }
  },
  FIGHTER_SKIN_LEVELUP: (me, skinId) => ({ skinId, level: skins.raise(me, skinId) }),
  FIGHTER_SKIN_WEAR(me, fighterId, skinId) {
    // Skin 0 skips both checks and simply takes off what is worn.
    if (skinId && (skins.levelOf(me, skinId) < 0 || skins.rowOf(skinId).fighter !== fighterId)) refuse('unknown')
    dress(me, fighterId, skinId)
    return { fighterId, skinId }
  },
  FIGHTER_SKIN_DECOMPOSE(me, skinId) {
    // Without this, heroes would go on wearing a skin that has been given up.
    undress(me, skinId)
    skins.decompose(me, skinId)
    return { skinId }
  },
})
