import { rng } from '../art/random'
import { firstHeroes } from '../tables/factors'
import { names } from '../texts/names'
import { vipLevel } from './credit'
import { LEVEL, refuse } from './play'
import { type Player, world } from './world'

/** What else others see of a player: features tell it here. */
type Of = { player: Player }
export const looks = {
  loadStage: (_: Of) => 0,
  lord: (_: Of) => ({ fashionId: 1, titleWear: 0, wearHeadFrame: 0, wearInfo: 0 }),
}
const faceOf = (player: Player) => {
  const { id, name, head, sex, values } = player
  const face = { playerId: id, playerName: name, head, sex, level: values[LEVEL] ?? 1, vip: vipLevel({ player }) }
  return { ...face, loadStage: looks.loadStage({ player }), ...looks.lord({ player }) }
}

const STRANGERS = 30
const draw = rng('strangers')
const rows = Object.values(names)
/** Lords whom nobody plays, so that no board is empty. */
const strangers = Array.from({ length: STRANGERS }, (_, i) => ({
  playerId: i + 1,
  playerName: draw.pick(rows).a + (i % 2 ? draw.pick(rows).d : draw.pick(rows).b),
  head: String(draw.pick(firstHeroes)),
  sex: 1 + (i % 2),
  level: Math.round(60 - 1.5 * i),
  vip: Math.floor(draw() * 8),
  loadStage: Math.max(0, 6 - Math.floor(i / 4)),
}))
/** A player as others see him. */
export const faceWith = (id: number) => {
  const player = world.players[id]
  return player ? faceOf(player) : (strangers.find(({ playerId }) => playerId === id) ?? refuse('unknown'))
}
/** Players by what they have reached, the best first, among strangers who have up to `most` of it. */
export const board = (scoreOf: (of: { player: Player }) => number, most: number) =>
  [
    ...strangers.map((face, i) => ({ ...face, score: Math.floor(most * (1 - i / STRANGERS) ** 2) })),
    ...Object.values(world.players).map((player) => ({ ...faceOf(player), score: scoreOf({ player }) })),
  ]
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((row, i) => ({ ...row, playerHead: row.head, rank: i + 1 }))
