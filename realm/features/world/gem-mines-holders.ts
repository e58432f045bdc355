// Who holds which mine, with whom, and what has come out of it. Mines that players haven't touched change hands by themselves.
import { BattleType } from '#battle/battle-type'
import { areaOf, pointsOf } from '#features/world/gem-mines/rules'
import { type Random, rng } from '../../art/random'
import type { Team } from '../../fights/fight'
import { defendersOf, opponentOf, robotIds } from '../../fights/opponents'
import { holdersOf, ranks } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { ours, own } from '../../server/play'
import { comrades, strangers } from '../../server/strangers'
import { type Player, world } from '../../server/world'
import { leftAt, mineData, mine as mineTable, powerAt } from '../../tables/world/mine'
import { heroes, leavers } from '../heroes/heroes'
import { legions } from '../legion/legions'
import { warriorOf } from '../main/lineups'

export const KIND = BattleType.MINE_FIGHT
const HOUR = 3600
/** Those whom nobody plays take turns. */
const SHIFT = 8 * HOUR
/** How many of the mines nobody holds. */
const FREE = 0.35
/** What an output is counted by: each brings what the area's row names. */
const PORTION = 600

export interface Mine {
  id: number
  /** 0: nobody. */
  holder: number
  /** A player's heroes who guard it, team by team. */
  posts: { pid: number; position: number }[][]
  defence: number
  /** The seconds at which the present output began, up to which it is counted, and how much work lies in it, in seconds. */
  since: number
  counted: number
  dug: number
  /** What his legion has added since then, in ten-thousandths. */
  share: number
  /** Until then nobody may attack it. */
  safeUntil: number
  /** When a stranger comes to take it. */
  raidAt: number
  /** When it is forgotten what has become of a mine that no player holds. */
  until: number
}
const touched = ours('mines', () => ({}) as Record<number, Mine>)
/** What beating a robber has brought: all of the player's mines yield more for a while. */
export const boostOf = own('mineBoost', () => ({ gain: 0, end: 0 }))

export const rowOf = (id: number) => mineData[areaOf(id)]!
const fresh = { holder: 0, posts: [], dug: 0, share: 0, safeUntil: 0, raidAt: 0, until: 0 }
export const begun = (id: number, second = clock.second()): Mine => ({
  ...fresh,
  id,
  defence: rowOf(id).defense,
  since: second,
  counted: second,
})

const FOLK = 14
const others = [...strangers, ...comrades].map(({ playerId, level }) => ({ id: playerId, level }))
const robots = robotIds.map((id) => ({ id, level: opponentOf(id).level }))
/** By area: whoever has the strength for it. */
const folk = Object.keys(mineData).map((area) => {
  const far = ({ level }: { level: number }) => Math.abs(level - powerAt(Number(area)))
  return [...others, ...robots]
    .sort((a, b) => far(a) - far(b))
    .slice(0, FOLK)
    .map(({ id }) => id)
})
/** Somebody who would like to have it. */
export const rivalFor = (id: number, chance: Random) => chance.pick(folk[areaOf(id) - 1]!)

const usual = (id: number): Mine => {
  const shift = Math.floor(clock.second() / SHIFT)
  const chance = rng(`mine ${id} ${shift}`)
  const isFree = chance() < FREE
  return { ...begun(id, Math.round(shift * SHIFT - 2 * HOUR * chance())), holder: isFree ? 0 : rivalFor(id, chance) }
}
export const mineOf = (id: number) => {
  const known = touched()[id]
  return known && (world.players[known.holder] || clock.second() < known.until) ? known : usual(id)
}
/** Changes what has become of it. What no player holds goes its own way again after a while. */
export const put = (mine: Mine) => {
  const until = world.players[mine.holder] ? 0 : clock.second() + (mine.holder ? SHIFT : HOUR)
  touched()[mine.id] = { ...mine, until }
}
/** Mines that players hold. */
export const played = () => Object.values(touched()).filter(({ holder }) => world.players[holder])
export const minesOf = ({ player }: { player: Pick<Player, 'id'> }) => played().filter(({ holder }) => holder === player.id)
/** Nobody holds it, and its guards have gone, too. */
export const isLeft = ({ holder, until }: Mine) => !holder && until > 0

// ---- Legions

export const memberships = () => new Map(legions().flatMap((legion) => legion.members.map(({ id }) => [id, legion] as const)))
export const minesAt = (line: number, area: number) => Array.from({ length: 10 }, (_, i) => mineOf(10_000 * line + 100 * area + i + 1))
/** How many of a legion dig in the same area. */
export const matesAt = (all: readonly Mine[], legion: number | undefined, known = memberships()) =>
  legion ? new Set(all.flatMap(({ holder }) => (holder && known.get(holder)?.id === legion ? [holder] : []))).size : 0
export const gainOf = (mates: number) => mineTable[1]!.blocGain.findLast(({ num }) => num <= mates)?.gain ?? 0

// ---- Output

const WHOLE = 10_000
/** Counts what has been dug until that second. Whatever changes how fast it goes calls it first. */
export const dig = (mine: Mine, second = clock.second()) => {
  const player = world.players[mine.holder]
  const end = Math.min(second, mine.since + rowOf(mine.id).time)
  const from = mine.counted
  if (end <= from) return mine
  const { gain, end: boosted } = player ? boostOf({ player }) : { gain: 0, end: 0 }
  const more = Math.max(0, Math.min(end, boosted) - from) * gain
  const dug = mine.dug + ((end - from) * (WHOLE + mine.share) + more) / WHOLE
  return { ...mine, dug, counted: end }
}
export const isFull = ({ id, since }: Mine) => clock.second() >= since + rowOf(id).time
/** What lies there, or a part of it: all that the mine yields, once there is anything. */
export const outputOf = (mine: Mine, part = 1) => {
  const all = rowOf(mine.id).occupyRawer.map(({ id, num }) => ({ key: id, value: Math.floor((part * num * mine.dug) / PORTION) }))
  return all.some(({ value }) => value) ? all : []
}
export const worthOf = (mine: Mine, output: readonly { value: number }[]) => pointsOf(rowOf(mine.id), output[0]?.value)

// ---- Guards

const postedBy = (player: Player, posts: Mine['posts'][number], team: number): Team => ({
  ...ranks.teamsOf({ player }, KIND)[team],
  warriors: posts.flatMap(({ pid, position }) => {
    const hero = heroes({ player }).find((one) => one.pid === pid)
    return hero ? warriorOf({ player }, hero, position) : []
  }),
})
/** Strangers lead the first team themselves, and hire the second. */
const ledBy = (holder: number, id: number) =>
  rowOf(id).battleId.map((battle, i) => (holder && !i ? defendersOf(holder, KIND)[0]! : holdersOf(battle)))
export const guardsOf = (mine: Mine): Team[] => {
  const left = holdersOf(leftAt(areaOf(mine.id)))
  const player = world.players[mine.holder]
  if (player) return mine.posts.map((posts, i) => postedBy(player, posts, i)).map((team) => (team.warriors.length ? team : left))
  return isLeft(mine) ? [left] : ledBy(mine.holder, mine.id)
}
export const raidersOf = (stranger: number, id: number) => ledBy(stranger, id)

/** Who leaves the player guards nothing any more. */
leavers.push((me, { pid }) => {
  for (const mine of minesOf(me)) put({ ...mine, posts: mine.posts.map((team) => team.filter((one) => one.pid !== pid)) })
})

export default {}
