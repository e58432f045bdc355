/*
 * Holds the ranking races: for each kind it pairs a way to score a player with the places and
 * rewards of the tables, and hands both to a contest. The boards are read from these contests, all
 * built once when the module loads. The recharge race answers by a request of its own that also
 * remembers the place last told. The packs sold beside the races are counted separately for the
 * round.
 */
import { ActRankType, RankName } from '#features/events/ranking-race/races'
import { PC } from '#state/function-ids'
import { looks } from '../../server/boards'
import { packs } from '../../server/packs'
import { answers, type Me, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { chargeRank, openServerRank, racePacks, races } from '../../tables/events/races'
import { COUNT } from '../../tables/task'
import { powerOfArtifacts } from '../gear/artifacts'
import { beautyLevels } from '../gear/beauties'
import { beastLevel } from '../gear/holy-beast'
import { mountLevels } from '../gear/mounts'
import { powerOfPendants } from '../gear/pendants'
import { totemLevels } from '../gear/totems'
import { scoreOf as biographies } from '../heroes/biography'
import { heroes, ownHeroes } from '../heroes/heroes'
import { doneDuring } from '../main/goals'
import { livesOf } from '../pvp/ranked'
import { duringEvent, eventOf, rechargedDuring } from './activity-control'
import { contest } from './contest'

const { RANK_CHARGE_NEW } = ActRankType

type Of = { player: Player }
/**
 * The counter is bound to the race's own event here, once, and the function returned reads it for
 * each player. A deed not yet done counts 0.
 */
const counted = (kind: number, deed: number) => {
  const done = doneDuring(RankName[kind]!.funId)
  return (me: Of) => done(me)[deed] ?? 0
}
const recharged = (kind: number) => {
  const fen = rechargedDuring(RankName[kind]!.funId)
  // The recharge is counted in hundredths: 64,800 scores 648.
  return (me: Of) => fen(me as Me) / 100
}
const BEST = 5
/**
 * Map makes a new array, so sorting does not disturb the order of the heroes. Levels 90, 80, 70,
 * 60, 50 and 40 give 350, the 40 being left out.
 */
const bestLevels = (me: Of) =>
  ownHeroes(me)
    .map(({ level }) => level)
    .sort((a, b) => b - a)
    .slice(0, BEST)
    .reduce((sum, level) => sum + level, 0)
/** What counts in each kind of race. */
const scores: Record<number, (me: Of) => number> = {
  1: counted(1, COUNT.recruits),
  2: recharged(2),
  3: powerOfArtifacts,
  4: bestLevels,
  5: (me) => looks.fightValue(me),
  6: (me) => heroes(me).reduce((sum, hero) => sum + powerOfPendants(me, hero), 0),
  7: biographies,
  8: counted(8, COUNT.greatRecruits),
  9: counted(9, COUNT.jadeWork),
  10: powerOfArtifacts,
  // Counts heroes, not stars: one with 7 stars adds 1, one with 4 nothing.
  11: (me) => ownHeroes(me).filter(({ stars }) => stars >= 5).length,
  12: mountLevels,
  13: (me) => heroes(me).reduce((sum, { potentialData }) => sum + (potentialData?.star ?? 0), 0),
  // The field may be missing on a hero, and without the default the whole sum would become NaN.
  14: (me) => heroes(me).reduce((sum, { stoneLv = 0 }) => sum + stoneLv, 0),
  15: totemLevels,
  16: (me) => heroes(me).reduce((sum, { soulLevel = 0 }) => sum + soulLevel, 0),
  17: beautyLevels,
  18: beastLevel,
  [RANK_CHARGE_NEW]: recharged(RANK_CHARGE_NEW),
}
/** Where a ranking tells already what those have whom nobody plays. */
const ranked: Record<number, Parameters<typeof contest>[2]['most']> = { 5: ({ fightValue }) => fightValue, 7: livesOf }
/**
 * Brings two tables to one shape. The recharge race is looked up by the event's row, the others by
 * their kind, where a pair such as [4, 10] becomes a list with one range from 4 to 10.
 */
const placesOf = (kind: number, mainId: number) => {
  if (kind === RANK_CHARGE_NEW)
    return Object.values(chargeRank[mainId]!.subId).map(({ rank, need, rankingReward: reward }) => ({ ranking: rank, need, reward }))
  return Object.values(openServerRank[kind]!.id).map(({ rank: [min, max], need, rankingReward: reward }) => ({
    ranking: [{ min, max }],
    need,
    reward,
  }))
}
const held = Object.fromEntries(
  races.map(({ kind, most }) => {
    const { funId: func, name: title } = RankName[kind]!
    return [
      kind,
      contest(`race${kind}`, func, { placesOf: (id) => placesOf(kind, id), most: ranked[kind] ?? most, title, scoreOf: scores[kind] }),
    ]
  }),
)

const thisRound = duringEvent(PC.ACTRANKGIFT)
/**
 * Names gifts, which is declared below; that works because this runs on a request or a sale, after
 * the module has loaded. Packs never bought are listed with 0.
 */
const told = (me: Me) => ({ list: Object.keys(racePacks).map((id) => ({ key: Number(id), value: gifts.taken(me)[Number(id)] ?? 0 })) })
const goods = Object.entries(racePacks).map(([id, { item: reward, times, chargeId }]) => [id, { reward, times, chargeId }])
const gifts = packs('raceGifts', Object.fromEntries(goods), (me) => me.push('SPRINT_RANK_GET_GIFT_INFO', told(me)), thisRound)
/** The place in the recharge ranking that the player was told last. */
const known = duringEvent(PC.CHARGE_RANK)('chargePlace', () => ({ place: 0 }))

export default answers({
  SPRINT_RANK_GET_RANK_LIST(me, type) {
    if (type === RANK_CHARGE_NEW) refuse('unknown')
    const race = held[type] ?? refuse('unknown')
    // The rewards stay out of the answer; the other fields of an entry go as they are.
    return { type, list: race.ranking().map(({ reward, ...entry }) => entry), myScore: race.pointsOf(me) }
  },
  CHARGE_RANK_INFO(me) {
    eventOf(PC.CHARGE_RANK)
    const race = held[RANK_CHARGE_NEW]!
    // The names change their meaning here: rank carries the score, and extend2 the place.
    const rank = race.ranking().map(({ reward, rank: extend2, score, ...entry }) => ({
      ...entry,
      rank: score,
      extend2,
      extend: `${entry.fashionId}-${entry.sex}`,
    }))
    const own = rank.find(({ playerId }) => playerId === me.player.id)
    // Has to be read before the next line overwrites it. Asking is what moves it on: 0 then 7 at
    // first, 7 and 7 the next time.
    const beforeRank = known(me).place
    known(me).place = own?.extend2 ?? 0
    // Who is not on the board gets his points alone, and 0 as his current place.
    return { rank, myRank: own ?? { playerId: me.player.id, rank: race.pointsOf(me) }, beforeRank, currentRank: known(me).place }
  },
  SPRINT_RANK_GET_GIFT_INFO: told,
})
