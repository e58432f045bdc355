/*
 * Keeps a player's beauties and the places where they stand, and answers the requests to raise,
 * group and place them. A raising answer checks its limits, pays with me.take and ends in raise,
 * which changes the stored record and pushes it. The links are a second state: a lineup names
 * either one beauty or a group. A beauty stands alone or in one group, not both, so a change to a
 * group can also withdraw lineups. Loading the module registers what beauties add to heroes and
 * what an invitation does when used.
 */
import type {} from '#features/gear/beauties/beauties.messages'
import { ALONE, DATE, GROUP, GROUPS, gainAt, linkLevel, PLACES, times } from '#features/gear/beauties/rules'
import { PC } from '#state/function-ids'
import { answers, type Me, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { factors } from '../../tables/factors'
import { beautyAppointment, beautyBase, beautyFavour, beautySkill, KEEPSAKE } from '../../tables/gear/beauties'
import { USE } from '../../tables/itemNew'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { uses } from './bag'

const fresh = () => ({ dateLv: 1, dateExp: 0, giftLv: 0, skillLv: 1, favorLv: 0 })
type Beauty = ReturnType<typeof fresh>
type Whose = { player: Player }
const beauties = own(
  'beauties',
  (): Record<number, Beauty> => Object.fromEntries(Object.values(beautyBase).flatMap(({ id, invite }) => (invite ? [] : [[id, fresh()]]))),
)
const beautyOf = (me: Whose, id: number) => beauties(me)[id] ?? refuse('unknown')
/**
 * The id in a lineup is a beauty or a group key, as its type says. A 0 in a group's list is an
 * empty place.
 */
const links = own('beautyLinks', () => ({
  groups: {} as Record<number, number[]>,
  lineups: {} as Record<number, { type: number; id: number }>,
}))
// Adds what dates, favours and gifts give without looking at the hero in question, so all heroes
// gain alike.
strengtheners.push((me) =>
  Object.entries(beauties(me)).flatMap(([id, { dateLv, giftLv, favorLv }]) => {
    const { appointmentLib, favourLib, awardAttr } = beautyBase[id]!
    return [
      ...gainAt(beautyAppointment[appointmentLib]!.lv, dateLv),
      ...gainAt(beautyFavour[favourLib]!.lv, favorLv),
      ...times(awardAttr, giftLv),
    ]
  }),
)
export const beautyLevels = (me: Whose) =>
  Object.values(beauties(me)).reduce((sum, { dateLv, giftLv, skillLv, favorLv }) => sum + dateLv + giftLv + skillLv + favorLv, 0)
/** Who stands by the lineup of a kind of battle. */
export const attendantsOf = (me: Whose, battleType: number) => {
  const { groups, lineups } = links(me)
  const { type, id = 0 } = lineups[battleType] ?? {}
  const placed = (type === GROUP ? (groups[id] ?? []) : [id]).filter(Boolean)
  // The first filled place leads, and her skill at her own skillLv is the one that counts. Group
  // [1, 0, 2] gives placed [1, 2] and the skill of 1; without a lineup the id is 0 and nothing is
  // placed.
  const [lead] = placed
  if (!lead) return {}
  return { beauties: placed, beautySkill: beautySkill[beautyBase[lead]!.skill]!.lv[beautyOf(me, lead).skillLv]!.skillMain }
}

const recordOf = ([id, beauty]: [string, Beauty]) => ({ id: Number(id), isLock: 1, ...beauty })
/** The client hears of her before the answer. */
const raise = (me: Me, id: number, change: Partial<Beauty>) => {
  const beauty = Object.assign(beautyOf(me, id), change)
  me.push('BEAUTY_DATA_MSG', { list: [recordOf([String(id), beauty])] })
  // skillLv is read by attendantsOf and not by the strengthener above, so the heroes need no
  // recount for it.
  if (!('skillLv' in change)) everybodyGains(me)
  return undefined
}
uses[USE.invite] = (me, item, num) => {
  const { id } = Object.values(beautyBase).find(({ invite }) => invite === item) ?? refuse('unknown')
  const isNew = !beauties(me)[id]
  if (isNew) {
    // She must be stored before raise, since beautyOf refuses an id without a record.
    beauties(me)[id] = fresh()
    raise(me, id, {})
  }
  // The invitation that brought her is used up: 2 used for a newcomer leave 1, worth 10 keepsakes,
  // while 2 for one who is already here give 20.
  const left = num - Number(isNew)
  return left ? [{ id: KEEPSAKE, num: 10 * left }] : []
}

const told = (me: Me) => {
  const { groups, lineups } = links(me)
  return {
    groups: Object.entries(groups).map(([key, list]) => ({ key: Number(key), list })),
    lineups: Object.entries(lineups).map(([battleType, one]) => ({ battleType: Number(battleType), ...one })),
  }
}
/** Nobody of them stands by a lineup any more. */
const withdraw = (me: Me, type: number, ids: readonly number[]) => {
  const { lineups } = links(me)
  for (const [key, one] of Object.entries(lineups)) if (one.type === type && ids.includes(one.id)) delete lineups[Number(key)]
}

export default answers(PC.BEAUTY_ID, {
  BEAUTY_INFO: (me) => ({ list: Object.entries(beauties(me)).map(recordOf), ...told(me) }),
  BEAUTY_DATE(me, id) {
    const { dateLv, dateExp } = beautyOf(me, id)
    const { lv } = beautyAppointment[beautyBase[id]!.appointmentLib]!
    const { cost, exp } = lv[dateLv]!
    // The row of the present level holds the price and the exp to the next one. The last row has
    // no successor, so it is refused before anything is paid.
    if (!lv[dateLv + 1]) refuse('full')
    me.take(cost)
    const now = dateExp + DATE
    // Exp beyond the level is carried over. Where exp is twice DATE, the first date stores DATE
    // and the second leaves 0 at the next level.
    return raise(me, id, now < exp ? { dateExp: now } : { dateExp: now - exp, dateLv: dateLv + 1 })
  },
  BEAUTY_GIFT(me, id, count) {
    const { giftLv } = beautyOf(me, id)
    const { awardItem, awardMax } = beautyBase[id]!
    if (giftLv + count > awardMax) refuse('full')
    me.take([{ id: awardItem[0]!.id, num: 1 }], count)
    return raise(me, id, { giftLv: giftLv + count })
  },
  BEAUTY_SKILL_UP(me, id) {
    const { skillLv, dateLv } = beautyOf(me, id)
    const { lv } = beautySkill[beautyBase[id]!.skill]!
    const { appointmentLv, cost } = lv[skillLv]!
    if (!lv[skillLv + 1]) refuse('full')
    if (dateLv < appointmentLv) refuse('level')
    me.take(cost)
    return raise(me, id, { skillLv: skillLv + 1 })
  },
  BEAUTY_FAVOR(me, id) {
    // Unlike dates and skills, favour takes its price from the row of the level to be reached, as
    // favorLv starts at 0.
    const favorLv = beautyOf(me, id).favorLv + 1
    me.take((beautyFavour[beautyBase[id]!.favourLib]!.lv[favorLv] ?? refuse('full')).cost)
    return raise(me, id, { favorLv })
  },
  BEAUTY_BATTLE(me, battleType, type, id) {
    const { groups, lineups } = links(me)
    if (!id) delete lineups[battleType]
    else {
      const isFree = !Object.values(groups).some((group) => group.includes(id))
      // A group must exist. A lone beauty must be held by the player and belong to no group.
      if (type === GROUP ? !groups[id] : type !== ALONE || !beautyOf(me, id) || !isFree) refuse('unknown')
      lineups[battleType] = { type, id }
    }
    return told(me)
  },
  BEAUTY_GROUP(me, group, ids) {
    const { groups } = links(me)
    const members = ids.filter(Boolean)
    if (!(group >= 1 && group <= GROUPS) || ids.length > PLACES || new Set(members).size < members.length) refuse('unknown')
    // The old list goes first, or its own members would count as taken below when a group is
    // merely rearranged.
    delete groups[group]
    if (members.length) {
      if (!ids[0]) refuse('unknown')
      // Holes don't count: [1, 0, 2] has two members and so one link, and both need the dateLv
      // that it asks for.
      const level = linkLevel(factors[46001]!.value, members.length - 1)
      if (members.some((id) => beautyOf(me, id).dateLv < level)) refuse('level')
      if (Object.values(groups).some((other) => other.some((id) => members.includes(id)))) refuse('taken')
      groups[group] = [...ids]
      // Lineups that name the group itself stay and follow its new list.
      withdraw(me, ALONE, members)
    } else withdraw(me, GROUP, [group])
    return told(me)
  },
})
