/*
 * Runs the masters of the smithy, whose levels, skins and blessings strengthen heroes. Levels come
 * first: their sum over all masters decides which points can be claimed, which places can hold a
 * blessed hero and how much his gear gains. Each answer changes the player's own state and then
 * has the heroes concerned counted again, since the strengthener reads that state afresh. Time and
 * departures work without an ask: a hook takes off lapsed skins, and another clears the place of a
 * hero who leaves.
 */
import { mastery, specialShare, taught } from '#features/gear/divine-smith/mastery'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { answers, claim, keepTold, type Me, onChange, own, pairs, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { blacksmith, blacksmithAttr, blacksmithBless, blacksmithSkin } from '../../tables/gear/blacksmith'
import { equip } from '../../tables/gear/equip'
import { everybodyGains, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'
import { incomeBonuses } from '../main/idle'
import { attrsOf, wornBy } from './bag'

const HOUR = 3600
interface Master {
  lv: number
  exp: number
  wearSkin: number
  /** When each skin goes; 0: never. */
  skins: Record<number, number>
}
const smith = own('blacksmith', () => ({
  masters: {} as Record<number, Master>,
  points: [] as number[],
  /** Blessed heroes, by place. */
  blessed: {} as Record<number, number>,
}))
type Whose = { player: Player }
const masterOf = (me: Whose, id: number) => {
  if (!blacksmith[id]) refuse('unknown')
  // A master's record is made when first needed, at level 0 and without skins; an id without a row
  // has been refused by then.
  smith(me).masters[id] ??= { lv: 0, exp: 0, wearSkin: 0, skins: {} }
  return smith(me).masters[id]!
}
/**
 * A skin counts until the second before its end; at that second it is gone. Its entry stays in
 * skins, so being listed there isn't enough.
 */
const owns = ({ skins }: Master, skin: number) => skin in skins && (!skins[skin] || skins[skin]! > clock.second())
const recordOf = (me: Whose, id: number) => {
  const { skins, ...master } = masterOf(me, id)
  return { blacksmithId: id, ...master, skins: pairs(skins) }
}
const levelOf = (me: Whose) => Object.values(smith(me).masters).reduce((sum, { lv }) => sum + lv, 0)
const rows = Object.values(blacksmithBless)
/**
 * Points are numbered from 1 straight through the rows. If the first row had two in gs, point 3
 * would be the first of the second row and need that row's id as level.
 */
const points = rows.flatMap(({ id: level, gs }) => gs.map((attr) => ({ attr, level })))
const places = rows.filter(({ hole }) => hole)

strengtheners.push((me, { pid }) => {
  const { masters, points: active, blessed } = smith(me)
  const ofMasters = Object.entries(masters).flatMap(([id, master]) => [
    ...mastery(blacksmith[id]!, master.lv, master.exp),
    ...(owns(master, master.wearSkin) ? blacksmithSkin[id]!.skinId[master.wearSkin]!.att : []),
  ])
  // The highest row reached sets the shares, and lower rows don't add to it. findLast relies on
  // the rows rising by id.
  const more = rows.findLast(({ id }) => id <= levelOf(me))?.holeAtt ?? []
  const ofGear = (Object.values(blessed).includes(pid) ? wornBy(me, pid) : []).flatMap((piece) => {
    const share = more.find(({ quality }) => quality === equip[piece.itemId]!.quality)?.num ?? 0
    // Shares are ten-thousandths, rounded for each attribute of each piece: a share of 500 turns
    // 400 into 20 more.
    return attrsOf(piece).map(({ id, num }) => ({ id, num: Math.round((num * share) / 10_000) }))
  })
  return [...ofMasters, ...active.map((index) => points[index - 1]!.attr), ...ofGear]
})
const specials = Object.values(blacksmithAttr)
incomeBonuses.push((me, id) => {
  const masters = Object.entries(smith(me).masters).map(([master, { lv }]) => ({ row: blacksmith[master as never]!, lv }))
  return specialShare(masters, specials, id)
})
leavers.push((me, { pid }) => {
  const { blessed } = smith(me)
  for (const [place, who] of Object.entries(blessed)) if (who === pid) delete blessed[Number(place)]
})
const blessDatas = (me: Me) => ({ blessDatas: pairs(smith(me).blessed) })
/** A skin whose time is up is taken off, and what it gave is gone. */
onChange.push((me) => {
  const lapsed = Object.values(smith(me).masters).filter((master) => master.wearSkin && !owns(master, master.wearSkin))
  for (const master of lapsed) master.wearSkin = 0
  // Without a lapse nothing is recounted, as this hook has no other reason to touch the heroes.
  if (lapsed.length) everybodyGains(me)
})

export default answers(PC.BLACKSMITH, {
  BLACKSMITH_INFO: keepTold('BLACKSMITH_INFO', (me: Me) => ({
    blacksmithDatas: Object.values(blacksmith).map(({ id }) => recordOf(me, id)),
    ...blessDatas(me),
    holes: smith(me).points,
  })),
  BLACKSMITH_EXP_UP(me, id) {
    const master = masterOf(me, id)
    const row = blacksmith[id]!
    // The price is in the row of the level to be reached; when there is no such row, the master is
    // full and nothing is paid.
    me.take(row.lv[master.lv + 1]?.cost ?? refuse('full'))
    Object.assign(master, taught(row, master))
    everybodyGains(me)
    return { blacksmithData: recordOf(me, id) }
  },
  BLACKSMITH_UN_LOCK_SKIN(me, id, skin) {
    const master = masterOf(me, id)
    const { cost = [], time } = blacksmithSkin[id]?.skinId[skin] ?? refuse('unknown')
    // A skin that has lapsed is no longer owned, so it can be unlocked again, and its new end
    // replaces the old.
    if (owns(master, skin)) refuse('taken')
    me.take(cost)
    // time is in hours and the clock in seconds: 72 would add 259,200. Without a time the 0 means
    // that it stays.
    master.skins[skin] = time > 0 ? clock.second() + time * HOUR : 0
    return { blacksmithData: recordOf(me, id) }
  },
  BLACKSMITH_CHECK_SKIN(me, id, skin) {
    const master = masterOf(me, id)
    // Skin 0 takes off what is worn and needs no ownership.
    if (skin && !owns(master, skin)) refuse('unknown')
    master.wearSkin = skin
    everybodyGains(me)
    return { blacksmithData: recordOf(me, id) }
  },
  BLACKSMITH_ACT_BLESS(me, index) {
    const { level } = points[index - 1] ?? refuse('unknown')
    // With two points held, 3 is the next one and 4 is early. A point that is already held passes
    // here and is refused by claim.
    if (levelOf(me) < level || index > smith(me).points.length + 1) refuse('early') // one after the other
    claim(smith(me).points, index)
    everybodyGains(me)
    return { holes: smith(me).points }
  },
  BLACKSMITH_BLESS_FIGHTER(me, kind, pid, place) {
    const { id: level } = places[place - 1] ?? refuse('unknown')
    if (levelOf(me) < level) refuse('early')
    const { blessed } = smith(me)
    const former = blessed[place]
    delete blessed[place]
    if (kind === 2) {
      heroOf(me, pid)
      // A hero holds one place at a time, so moving him to a new one gives up the old.
      for (const [other, who] of Object.entries(blessed)) if (who === pid) delete blessed[Number(other)]
      blessed[place] = pid
      raise(me, pid, {})
    }
    // The one who was displaced loses the gain on his gear; if the same hero was put back, he has
    // been counted above.
    if (former && former !== pid) raise(me, former, {})
    return blessDatas(me)
  },
})
