// Points won in the mines: a season is a week, in which players and legions are ranked.
import { rng } from '../../art/random'
import { isThere, opponentOf } from '../../fights/opponents'
import { clock } from '../../server/clock'
import { atEndOf, type Me, ours, refuse } from '../../server/play'
import { comrades, strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { mineRank, mineRankReward } from '../../tables/world/mine'
import { legionOf, legions } from '../legion/legions'
import { post } from '../social/mail'

const PLAYERS = 1
const LEGIONS = 2
/**
 * Keyed by player id and shared by all players. It holds just the running season, since the end of
 * the week empties it.
 */
const points = ours('minePoints', () => ({}) as Record<number, number>)
/**
 * A gain of 0 leaves no entry behind, so players() isn't handed ids that never won a point.
 */
export const addPoints = (player: number, num: number) => {
  if (num) points()[player] = (points()[player] ?? 0) + num
}

/** What the busiest of those whom nobody plays has by the end of a week. */
const MOST = 9000
const WEEK = 7 * 86_400
const others = new Map([...strangers, ...comrades].map(({ playerId, level }) => [playerId, level]))
interface Moment {
  week: number
  /** How much of it has passed, from 0 to 1. */
  share: number
}
const now = (): Moment => ({ week: clock.week(), share: (clock.second() - clock.startOf(clock.monday())) / WEEK })
/**
 * Ids in others get a computed score, the rest their stored points. The draw is seeded by id and
 * week, so a score doesn't jump between two readings but grows evenly with share. At level 60,
 * half the week gone and a draw of 0.5, it is 9000 * 0.5 * 1 * 0.65 = 2925.
 */
const scoreOf = (id: number, { week, share }: Moment) => {
  const level = others.get(id)
  if (!level) return points()[id] ?? 0
  return Math.floor(MOST * share * (level / 60) * (0.3 + 0.7 * rng(`miner ${id} ${week}`)()))
}
/**
 * Whoever has no points gets no place at all. Equal scores keep the order in which they came in,
 * and still get different ranks.
 */
const ranked = <T extends { score: number }>(all: T[], kind: number) =>
  all
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .slice(0, mineRank[kind]!.maxRank)
    .map((one, i) => ({ ...one, rank: i + 1 }))
const players = (at = now()) => {
  const ids = [...others.keys(), ...Object.keys(points()).map(Number)].filter(isThere)
  return ranked(
    ids.map((id) => ({ id, score: scoreOf(id, at) })),
    PLAYERS,
  )
}
const scoreTogether = (members: readonly { id: number }[], at = now()) => members.reduce((sum, { id }) => sum + scoreOf(id, at), 0)
const allLegions = (at = now()) =>
  ranked(
    legions().map((legion) => ({ legion, score: scoreTogether(legion.members, at) })),
    LEGIONS,
  )

/** As leaderboards list them. Of legions their leaders lend the heads. */
export const rankingOf = (kind: number) => {
  if (kind === PLAYERS)
    return players().map(({ id, ...place }) => {
      const { playerId, playerName, head: playerHead, level, vip, loadStage, titleWear, wearHeadFrame, fashionId, sex } = opponentOf(id)
      return {
        playerId,
        playerName,
        playerHead,
        level,
        vip,
        loadStage,
        titleWear,
        wearHeadFrame,
        extend: `${fashionId}-${sex}`,
        ...place,
      }
    })
  if (kind !== LEGIONS) return refuse('unknown')
  return allLegions().map(({ legion, ...place }) => {
    // A legion without members can't get here: its sum is 0, which ranked drops. So there is a
    // first member to ask.
    const { head: playerHead, serverName } = opponentOf(legion.members[0]!.id)
    return { playerId: legion.id, playerName: legion.name, playerHead, extend: `1-1-${serverName}`, ...place }
  })
}
export const pointsOf = (me: Me, kind: number) =>
  kind === PLAYERS ? (points()[me.player.id] ?? 0) : scoreTogether(legionOf(me)?.members ?? [])

/**
 * A row's rank is a span with both ends included: [4, 10] covers places 4 to 10, and a lone [1]
 * just place 1. A place outside all spans brings an empty reward.
 */
const rewardAt = (kind: number, place: number) =>
  Object.values(mineRankReward[kind]!.id).find(({ rank: [first = 0, last = first] }) => first <= place && place <= last)?.reward ?? []
atEndOf('mineSeason', clock.week, (me, week) => {
  // The whole week counts, whatever the clock says by now; now() would measure the week that runs
  // at this moment.
  const end = { week, share: 1 }
  // Strangers take up places here as they do in the list, but letters go only to those in
  // world.players.
  for (const { id, rank } of players(end))
    if (world.players[id])
      post(me.to(id), '宝矿之争个人奖励;宝矿之争', `上周宝矿积分，主公位列第${rank}名，特奉上奖励。`, ...rewardAt(PLAYERS, rank))
  for (const { legion, rank } of allLegions(end))
    for (const { id } of legion.members)
      if (world.players[id])
        post(me.to(id), '宝矿之争军团奖励;宝矿之争', `上周宝矿积分，军团位列第${rank}名，特奉上奖励。`, ...rewardAt(LEGIONS, rank))
  // Must stay behind both loops, as the legions' scores are summed from the same points.
  for (const id of Object.keys(points())) delete points()[Number(id)]
})

export default {}
