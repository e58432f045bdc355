import { rng } from '../art/random'
import { strengthOf, type Team } from '../fights/fight'
import { fighter } from '../tables/fighter'
import { names } from '../texts/names'
import { clock } from './clock'
import { servers } from './servers'

const COUNT = 30
/** No player's id comes so far. */
const FIRST_ID = 900_000_001
const CELLS = [2, 5, 8, 1, 3]
/** Hours for which some of them have been away; the others are always here. */
const AWAY: Record<number, number> = { 3: 2, 4: 72 }

/** Heroes whose heads they wear, by sex. */
const HEADS = [
  [103, 105, 201, 203, 205, 303, 401],
  [104, 302, 402],
] as const

const draw = rng('strangers')
const rows = Object.values(names)
const SERVER = servers.at(-2)!.serverName
const heroes = Object.keys(fighter).map(Number)
const stranger = (i: number, level = Math.round(60 - 1.5 * i)) => {
  const tids = new Set<number>()
  while (tids.size < CELLS.length) tids.add(draw.pick(heroes))
  const warriors = [...tids].map((tid, at) => ({ tid, position: CELLS[at]!, level, star: 1 + Math.floor(level / 12) }))
  return {
    playerId: FIRST_ID + i,
    playerName: draw.pick(rows).a + (i % 2 ? draw.pick(rows).d : draw.pick(rows).b),
    head: String(draw.pick<number>(HEADS[i % 2]!)),
    sex: 1 + (i % 2),
    level,
    vip: Math.floor(draw() * 8),
    loadStage: Math.max(0, 6 - Math.floor(i / 4)),
    fashionId: 1,
    titleId: 1 + Math.floor(level / 10),
    titleWear: 0,
    wearHeadFrame: 0,
    wearInfo: 0,
    fightValue: strengthOf([{ warriors }]),
    blocName: '',
    serverName: SERVER,
    team: { warriors } as Team,
  }
}
/** Lords whom nobody plays: no board is empty without them, and whoever is alone here finds friends. The strongest comes first. */
export const strangers = Array.from({ length: COUNT }, (_, i) => stranger(i))
/** Those who fill their legions. Of all boards, only those of heroes know them. */
export const comrades = Array.from({ length: 96 }, (_, i) => stranger(COUNT + i, 20 + ((7 * i) % 30)))
/** Those who fight in the war of the camps besides. */
export const soldiers = Array.from({ length: 234 }, (_, i) => stranger(COUNT + comrades.length + i, 18 + ((11 * i) % 34)))
/** All of them. */
export const lords = [...strangers, ...comrades, ...soldiers]
export const strangerOf = (id: number) => lords[id - FIRST_ID]
/** The second since which he has been away; 0: he is here. */
export const awaySince = (id: number) => {
  const hours = AWAY[(id - FIRST_ID) % 5]
  return hours ? clock.second() - hours * 3600 : 0
}
