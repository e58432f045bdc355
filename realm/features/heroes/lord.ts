/*
 * Keeps a player's office, his dresses and the titles, heads and frames he may show. The office
 * and all dresses he has add to the attributes of each of his heroes through `strengtheners`, so
 * whatever changes them must call `everybodyGains` afterwards. `fashionsOf` decides which dresses
 * count at the moment, and wearing, strength and what the client is told all rest on it.
 */
import { DRESS } from '#features/heroes/lord/kinds'
import { PC } from '#state/function-ids'
import { looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, keepTold, LEVEL, type Me, onChange, own, pairs, refuse, today } from '../../server/play'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { dressUp } from '../../tables/heroes/dressUp'
import { roleInfo } from '../../tables/heroes/roleInfo'
import { roleOfficial } from '../../tables/heroes/roleOfficial'
import { leadOnce } from '../main/guides'
import { comers, everOwned, everybodyGains, strengtheners } from './heroes'

const BOUGHT = 2
const HERO_LOOK = 3
const HOUR = 3600
const FIRST_DRESS = 1
const lord = own('lord', () => ({
  official: 1,
  /** By id: when they end; 0 for never. */
  fashions: { [FIRST_DRESS]: 0 } as Record<number, number>,
  dressUps: {} as Record<number, number>,
  equipId: FIRST_DRESS,
  title: 0,
  wearHeadFrame: 0,
  wearInfo: 0,
}))
/**
 * Kept as a number because the client is told it as the state of the reward.
 */
const salary = today('salary', () => ({ taken: 0 }))
type Of = { player: Player }
/**
 * The same id can mean another row for a player of the other sex.
 */
const wardrobe = ({ player }: Of) => roleInfo[player.sex]!.skinId
/**
 * Joins dresses that haven't ended with the looks of heroes he has ever won, even if they have
 * left since. A dress whose end is this very second is already gone. Looks never end, so they are
 * written last, with 0.
 */
const fashionsOf = (me: Of) => {
  const owned = Object.entries(lord(me).fashions).filter(([, end]) => !end || end > clock.second())
  const looksOfHeroes = Object.entries(wardrobe(me)).filter(
    ([, row]) => row.unLockType === HERO_LOOK && everOwned(me).includes(Number(row.para)),
  )
  return { ...Object.fromEntries(owned), ...Object.fromEntries(looksOfHeroes.map(([id]) => [id, 0])) } as Record<number, number>
}
/** A dress that has ended leaves its wearer in the first one. */
const wornOf = (me: Of) => (lord(me).equipId in fashionsOf(me) ? lord(me).equipId : FIRST_DRESS)
looks.lord = (me) => {
  const { official, title, wearHeadFrame, wearInfo } = lord(me)
  return { fashionId: wornOf(me), titleId: official, titleWear: title, wearHeadFrame, wearInfo }
}
// The hero doesn't matter here: everybody gets the same. Dresses count by being owned, not by
// being worn.
strengtheners.push((me) => [
  ...roleOfficial[lord(me).official]!.attr,
  ...Object.keys(fashionsOf(me)).flatMap((id) => wardrobe(me)[Number(id)]?.skinAtrr ?? []),
])
/** His look comes with him, and strengthens all. */
comers.push((me, tid) => {
  // The win is already counted when this runs, so the reckoning finds the new look.
  if (Object.values(wardrobe(me)).some(({ unLockType, para }) => unLockType === HERO_LOOK && Number(para) === tid)) everybodyGains(me)
})
/** Nobody is stronger by a dress that has ended. */
onChange.push((me) => {
  const { fashions } = lord(me)
  // Listed before any is deleted. `equipId` may still name an ended dress, which `wornOf` covers.
  const ended = Object.keys(fashions).filter((id) => !(id in fashionsOf(me)))
  for (const id of ended) delete fashions[Number(id)]
  if (ended.length) everybodyGains(me)
})

const told = keepTold('LEAD_INFO', (me: Me) => {
  const { official, title, wearHeadFrame, wearInfo, dressUps } = lord(me)
  return {
    official,
    title,
    wearHeadFrame,
    wearInfo,
    equipId: wornOf(me),
    dailyRewardState: salary(me).taken,
    fashions: pairs(fashionsOf(me)),
    dressUps: pairs(dressUps),
  }
})
const dressOf = (me: Me, id: number) => wardrobe(me)[id] ?? refuse('unknown')
const win = (me: Me, id: number) => {
  const { time } = dressOf(me, id)
  // Times are in hours, ends in seconds: 72 hours end 259,200 seconds from now. Without a time it
  // is for good. Winning it again replaces the old end.
  lord(me).fashions[id] = time ? clock.second() + time * HOUR : 0
}
/** Something to be seen with that can't be bought. Tells whether it is new to him. */
export const winDress = (me: Me, id: number) => {
  if (id in lord(me).dressUps) return false
  lord(me).dressUps[id] = 0
  return true
}

leadOnce(PC.LEADMAIN, (me) => lord(me).official === 1 && !salary(me).taken)

export default answers(PC.LEADMAIN, {
  LEAD_INFO: told,
  LEAD_OFFICIAL_UP(me) {
    const state = lord(me)
    // Level and cost stand in the row of the office he leaves, dress and reward in that of the
    // next.
    const { level, cost = [] } = roleOfficial[state.official]!
    const next = roleOfficial[state.official + 1] ?? refuse('full')
    if ((me.player.values[LEVEL] ?? 1) < level) refuse('level')
    me.take(cost.slice(0, 1))
    state.official++
    // Before `everybodyGains`, or the new dress wouldn't be reckoned in.
    if (next.skin) win(me, next.skin)
    me.give(next.reward) // the window of the new office shows it
    everybodyGains(me)
    return {}
  },
  LEAD_OFFICIAL_REWARD(me) {
    if (salary(me).taken) refuse('taken')
    // Set before the reward is given, so that a second ask finds it taken.
    salary(me).taken = 1
    me.give(roleOfficial[lord(me).official]!.dailyReward, SHOW.window)
    return {}
  },
  LEAD_FASHION_UNLOCK(me, id) {
    const { unLockType, para = '' } = dressOf(me, id)
    if (unLockType !== BOUGHT) refuse('early')
    // An ended dress isn't in this list, so it can be bought anew.
    if (id in fashionsOf(me)) refuse('taken')
    // The first number is skipped: of 1, 7 and 20, he pays 20 of item 7.
    const [, item = 0, num = 0] = para.match(/\d+/g)!.map(Number)
    me.take([{ id: item, num }])
    win(me, id)
    everybodyGains(me)
    return {}
  },
  LEAD_FASHION_WEAR(me, id) {
    if (!(id in fashionsOf(me))) refuse('early')
    // Nothing to reckon anew, as owning it has already strengthened everybody.
    lord(me).equipId = id
    return {}
  },
  DRESSUP_ACTIVE(me, id) {
    const { cost } = dressUp[id] ?? refuse('unknown')
    // What has no cost can't be bought; such things come through `winDress`.
    if (!cost) refuse('early')
    if (id in lord(me).dressUps) refuse('taken')
    me.take(cost.slice(0, 1))
    lord(me).dressUps[id] = 0
    return {}
  },
  DRESSUP_WEAR(me, id) {
    const state = lord(me)
    // Asks for the key, not the value: owned things hold 0, which would count as false.
    if (!(id in state.dressUps)) refuse('early')
    const { type } = dressUp[id]!
    // The head belongs to the player himself; the others are kept with the lord's state.
    if (type === DRESS.head) me.player.head = `dressUp_${id}`
    else if (type === DRESS.title) state.title = id
    else if (type === DRESS.frame) state.wearHeadFrame = id
    else state.wearInfo = id
    return { head: me.player.head }
  },
})
