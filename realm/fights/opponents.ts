// Whom players meet in contests: each other, those whom nobody plays, and robots.
import { BattleType } from '#battle/battle-type'
import { rng } from '../art/random'
import { faceWith } from '../server/boards'
import { refuse } from '../server/play'
import { strangerOf, strangers } from '../server/strangers'
import { world } from '../server/world'
import { arenaRobot } from '../tables/pvp/arenaRobot'
import { strengthOf, type Team } from './fight'
import { ranks } from './rivals'

const CELLS = [2, 5, 8, 1, 3]
/** Robots have numbers below those of all players, and wear the head of their first hero. */
const robots = Object.values(arenaRobot).map(({ id, name, level, appearance }) => {
  const warriors = appearance.map((tid, i) => ({ tid, position: CELLS[i]!, level, star: 1 + Math.floor(level / 12) }))
  return {
    playerId: id,
    playerName: name,
    head: String(appearance[0]),
    sex: 1,
    level,
    vip: 0,
    loadStage: 0,
    fashionId: 1,
    titleId: 0,
    titleWear: 0,
    wearHeadFrame: 0,
    wearInfo: 0,
    blocName: '',
    serverName: '',
    fightValue: strengthOf([{ warriors }]),
    team: { warriors } as Team,
  }
})
export const robotIds = robots.map(({ playerId }) => playerId)
export const isRobot = (id: number) => id > 0 && id <= robots.length

/** Players may end their roles. */
export const isThere = (id: number) => isRobot(id) || !!strangerOf(id) || !!world.players[id]

/** What others see of somebody, robots included. */
export const opponentOf = (id: number) => robots[id - 1] ?? faceWith(id)
/** All whom nobody plays, as they stand in a contest before anybody has come: the strongest aren't always the first. */
export const crowd = (contest: string) => {
  const skill = (id: number) => opponentOf(id).fightValue * (0.85 + 0.3 * rng(`${contest} ${id}`)())
  return [...strangers.map(({ playerId }) => playerId), ...robotIds].sort((a, b) => skill(b) - skill(a))
}
/** The teams with which he defends: a player's are those that he keeps for that kind of battle, unless all their heroes have left. */
export const defendersOf = (id: number, kind: number): Team[] => {
  const player = world.players[id]
  if (player) {
    const own = ranks.teamsOf({ player }, kind)
    return own.some(({ warriors }) => warriors.length) ? own : ranks.teamsOf({ player }, BattleType.MAIN_INS_FIGHT)
  }
  const { team } = robots[id - 1] ?? strangerOf(id) ?? refuse('unknown')
  return [structuredClone(team)]
}
/** His heroes, as rankings and cards show them. */
export const heroesOf = (id: number, kind: number) =>
  defendersOf(id, kind)
    .flatMap(({ warriors }) => warriors)
    .map(({ tid, star, level, skin = 0 }) => ({ tid, stars: star, level, wearSkin: skin }))
