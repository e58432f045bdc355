// What lords and their heroes are ranked by, where no other feature tells it.
import { rng } from '../../art/random'
import { board, looks } from '../../server/boards'
import { lords, type strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import { mainIns } from '../../tables/main/mainIns'
import { rank } from '../../tables/pvp/rank'
import { scoreOf as biographies } from '../heroes/biography'
import { heroes, theirHeroes } from '../heroes/heroes'
import { lastCleared } from '../main/stages'
import { addBoard } from './leaderboards'

const LORDS = 1
const CAMPS = 2
const HEROES = 3
const POWER = 1
const STORY = 2
const LIVES = 6
/**
 * looks.fightValue is looked up at each call, not once while the modules load.
 */
const fightValue = (of: Parameters<typeof looks.fightValue>[0]) => looks.fightValue(of)
addBoard(LORDS, POWER, { scoreOf: fightValue, list: () => board(fightValue, (stranger) => stranger.fightValue) })

/** Each leads where he likes to be: from 0 to 1. */
const luck = (sort: number, id: number) => rng(`board ${sort}/${id}`)()
const stages = Object.keys(mainIns).map(Number)
/** How far strangers have come by level 60, as a share of the story. */
const FURTHEST = 0.8
/**
 * At level 60 a stranger stands between 60% and 80% of the way through the stages, depending on
 * his luck; at level 30 it is half of that.
 */
export const stageAt = ({ level, playerId }: (typeof strangers)[number]) =>
  stages[Math.floor(((stages.length - 1) * FURTHEST * level * (0.75 + luck(STORY, playerId) / 4)) / 60)]!
const CHAPTER = { first: 30_000, size: 100, last: 10 }
addBoard(LORDS, STORY, {
  scoreOf: lastCleared,
  list: () => board(lastCleared, stageAt),
  /** Chapters that are cleared. */
  reached(stage) {
    // Stage 30,210 is number 10 of chapter 2 and gives 2, while 30,205 gives 1, as its chapter
    // isn't finished. Anything before the first chapter gives 0.
    const [chapter, ins] = [Math.floor((stage - CHAPTER.first) / CHAPTER.size), stage % CHAPTER.size]
    return Math.max(0, ins === CHAPTER.last ? chapter : chapter - 1)
  },
})
const MOST_LIVES = 120
export const livesOf = ({ playerId }: { playerId: number }) => Math.round(MOST_LIVES * luck(LIVES, playerId))
addBoard(LORDS, LIVES, { scoreOf: biographies, list: () => board(biographies, livesOf) })

/** Everybody's best hero of some kind. */
const bestHeroes = (isMeant: (tid: number) => boolean) => {
  // One hero for each id. Only a higher fight value replaces the one found, so the first of equals
  // stays, and a hero worth 0 is never entered.
  const found = new Map<number, { tid: number; stars: number; fightValue: number; wearSkin?: number }>()
  const own = Object.values(world.players).flatMap((player) => heroes({ player }).map((hero) => ({ ...hero, playerId: player.id })))
  for (const { playerId, ...hero } of [...theirHeroes, ...own])
    if (isMeant(hero.tid) && hero.fightValue > (found.get(playerId)?.fightValue ?? 0)) found.set(playerId, hero)
  return board(
    ({ player }) => found.get(player.id)?.fightValue ?? 0,
    ({ playerId }) => found.get(playerId)?.fightValue ?? 0,
    lords,
  ).map((entry) => {
    // This relies on board leaving out those who score 0, for whom no hero was found.
    const { tid, stars, wearSkin: skin } = found.get(entry.playerId)!
    // The hero's tid and stars joined by a dash, with the skin as a third part only if one is
    // worn.
    return { ...entry, extend: [tid, stars, ...(skin ? [skin] : [])].join('-') }
  })
}
// Here the number of the board is itself the camp. The list is built when it is asked for, so it
// has the heroes of that moment.
for (const sort of Object.keys(rank[CAMPS]!.sort).map(Number))
  addBoard(CAMPS, sort, { list: () => bestHeroes((tid) => fighter[tid]!.camp === sort) })
// Here the number only names the board, and its row tells which hero it is for.
for (const [sort, { sId }] of Object.entries(rank[HEROES]!.sort))
  addBoard(HEROES, Number(sort), { list: () => bestHeroes((tid) => tid === sId) })

export default {}
