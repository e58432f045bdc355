/*
 * Links spirits with heroes of other camps and raises the skill that spirits have. A link is
 * stored twice, each side naming the other in linkPid, so both must be set and cleared together.
 * While linked, the spirit has the stars that his partner had when they were joined. The skill
 * level adds to his strength through the strengthener.
 */
import { slotsOf } from '#features/heroes/roster/demands'
import type {} from '#features/heroes/roster/roster.messages'
import { AttributeType } from '#state/texts'
import { answers, refuse } from '../../server/play'
import { numbersOf } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { fighterLingSkill } from '../../tables/heroes/spirits'
import { campOf, heroOf, raise, SPIRIT, sharesOf, spendChosen, strengtheners } from './heroes'

const LIMITS = 48003
const PARTING = 48002

/** His own skill: two hundredths of life and attack for each of its levels. */
strengtheners.push((_, hero) => {
  const { tid, lingSkill = 0 } = hero
  const isSkilled = fighter[tid]!.camp === SPIRIT && lingSkill
  return isSkilled
    ? sharesOf(
        hero,
        [AttributeType.LIFE, AttributeType.ATTACK].map((id) => ({ id, para: 200 * lingSkill })),
      )
    : []
})

export default answers({
  PARTNER_GENERAL_LINK(me, pid, partner) {
    const [spirit, other] = [heroOf(me, pid), heroOf(me, partner)]
    const [quality = 0, stars = 0] = numbersOf(LIMITS)
    const { camp, quality: grade } = fighter[other.tid]!
    // The least quality and stars are asked of the partner only; the spirit just has to be one.
    if (fighter[spirit.tid]!.camp !== SPIRIT || camp === SPIRIT || grade < quality || other.stars < stars) refuse('hero')
    if (spirit.linkPid || other.linkPid || spirit.failureTime || other.failureTime) refuse('hero')
    raise(me, partner, { linkPid: pid })
    raise(me, pid, { linkPid: partner, stars: other.stars })
    return { pid, linkPid: partner }
  },
  PARTNER_GENERAL_SPIRIT_SKILL(me, pid, given) {
    const spirit = heroOf(me, pid)
    const { lingSkill: level = 0 } = spirit
    // The present level picks the row that pays for the next, so a spirit without the skill starts
    // at row 0. A row without a cost marks the top.
    const row = fighterLingSkill[spirit.tid]?.subId[level] ?? refuse('unknown')
    if (!row.cost.length || spirit.failureTime) refuse('full')
    me.take(row.cost)
    spendChosen(me, slotsOf(row, { vo: spirit, camp: campOf(me, spirit) }), given, spirit)
    raise(me, pid, { lingSkill: level + 1 })
    return { spent: [...given] }
  },
  /** Names the partner. */
  PARTNER_GENERAL_UNLINK(me, partner) {
    const spirit = heroOf(me, heroOf(me, partner).linkPid || refuse('unknown'))
    // The first number of this factor isn't used here; the second is the item and the third how
    // many of it are taken.
    const [, id = 0, num = 0] = numbersOf(PARTING)
    me.take([{ id, num }])
    raise(me, partner, { linkPid: 0 })
    // His stars fall back to the initial ones of his table row, not to a value remembered from
    // before the link.
    raise(me, spirit.pid, { linkPid: 0, stars: fighter[spirit.tid]!.initialStar })
    return undefined
  },
})
