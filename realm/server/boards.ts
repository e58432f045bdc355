import { vipLevel } from './credit'
import { LEVEL, lines, refuse } from './play'
import { serverOf } from './servers'
import { awaySince, strangerOf, strangers } from './strangers'
import { type Player, world } from './world'

/** What else others see of a player: features tell it here. */
type Of = { player: Player }
export const looks = {
  loadStage: (_: Of) => 0,
  /** `titleId`: his office. */
  lord: (_: Of) => ({ fashionId: 1, titleId: 1, titleWear: 0, wearHeadFrame: 0, wearInfo: 0 }),
  fightValue: (_: Of) => 0,
  /** Above 0: he doesn't tell his noble rank. */
  hideVipLevel: (_: Of) => 0,
  /** His legion; 0: none. Strangers are in some, too. */
  legion: (_: { player: Pick<Player, 'id'> }) => ({ id: 0, name: '' }),
}
const faceOf = (player: Player) => {
  const { id, name, head, sex, values, server } = player
  const { lord, loadStage, fightValue, legion } = looks
  const hideVipLevel = looks.hideVipLevel({ player })
  const vip = hideVipLevel ? 0 : vipLevel({ player }) // lists colour names by it
  const face = { playerId: id, playerName: name, head, sex, level: values[LEVEL] ?? 1, vip, hideVipLevel }
  const more = { loadStage: loadStage({ player }), fightValue: fightValue({ player }), blocName: legion({ player }).name }
  return { ...face, ...lord({ player }), ...more, serverName: serverOf(server)?.serverName ?? '' }
}
const strangeFace = (face: (typeof strangers)[number]) => ({ ...face, blocName: looks.legion({ player: { id: face.playerId } }).name })
/** A player as others see him. */
export const faceWith = (id: number) => {
  const player = world.players[id]
  return player ? faceOf(player) : strangeFace(strangerOf(id) ?? refuse('unknown'))
}
/** The second since which he has been away; 0: he is here. */
export const logoutTime = (id: number) => {
  const player = world.players[id]
  return player ? (lines.has(id) ? 0 : (player.left ?? player.created)) : awaySince(id)
}
/** Players by what they have reached, the best first, among strangers who have up to `most` of it, or each his own. */
export const board = (
  scoreOf: (of: { player: Player }) => number,
  most: number | ((stranger: (typeof strangers)[number]) => number),
  others = strangers,
) =>
  [
    ...others.flatMap((face, i) => {
      const score = typeof most === 'function' ? most(face) : Math.floor(most * (1 - i / others.length) ** 2)
      return score > 0 ? { ...strangeFace(face), score } : []
    }),
    ...Object.values(world.players).flatMap((player) => {
      const score = scoreOf({ player })
      return score > 0 ? { ...faceOf(player), score } : []
    }),
  ]
    .sort((a, b) => b.score - a.score)
    .map((row, i) => ({ ...row, playerHead: row.head, rank: i + 1 }))
