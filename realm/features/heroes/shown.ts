/*
 * Shows a player's defenders to others as full hero records with a rank. Each warrior is joined
 * with the stored hero of the same pid, if the owner is a known player, and then with his
 * equipment and pendants. The rank comes from the power of the warrior as he would fight.
 */
import { BattleType } from '#battle/battle-type'
import { powerOf, type Warrior } from '../../fights/fight'
import { defendersOf } from '../../fights/opponents'
import { attributesOf } from '../../fights/strength'
import { answers } from '../../server/play'
import { world } from '../../server/world'
import { equip } from '../../tables/gear/equip'
import { wornBy } from '../gear/bag'
import { pendants } from '../gear/pendants'
import { heroes, placeOf } from './heroes'

/** What a hero wears, for others: they don't know the numbers of his lord's bag. */
export const thingsOn = (owner: number, pid = 0) => {
  const player = world.players[owner]
  if (!player || !pid) return { equips: [], treasure: [] }
  // An equipment key is the type of the piece, while a treasure key is its position in the list of
  // pendants.
  return {
    equips: wornBy({ player }, pid).map(({ itemId }) => ({ key: equip[itemId]!.type, value: itemId })),
    treasure: pendants({ player }).flatMap(({ belondTo, itemId }, key) => (belondTo === pid ? { key, value: itemId } : [])),
  }
}
const seenAs = (owner: number, one: Warrior) => {
  const player = world.players[owner]
  // Stays undefined for an owner who is no player; spreading it then adds nothing. The warrior's
  // own fields come later in the record and win over the stored ones.
  const known = player && heroes({ player }).find(({ pid }) => pid === one.pid)
  const { tid, level, star: stars, skin: wearSkin = 0, breach: breachLevel = 0 } = one
  return {
    ...known,
    tid,
    level,
    stars,
    wearSkin,
    breachLevel,
    attributes: [...(one.attributes ?? attributesOf(one))],
    ...thingsOn(owner, one.pid),
  }
}

export default answers({
  PLAYER_HEROES_INFO: (_me, id) => ({
    infos: defendersOf(id, BattleType.MAIN_INS_FIGHT)
      .flatMap(({ warriors }) => warriors)
      .map((one) => ({ partnerInfo: seenAs(id, one), rank: placeOf({ tid: one.tid, fightValue: powerOf(one) }) })),
  }),
})
