import { list, num, record, text } from '#net/kinds'
import { messages, type Part } from '#net/messages'

/** One team: its number, its formation, and the hero on each of the nine cells. */
const lineup = record({ key: num, camp: num, list: list(num) })

export const formation = messages({
  // args: 1 for all teams, 3 for a defence; kind of battle
  LINEUP_GET: { id: 10304051, send: 'lineup_GetLineup', again: true, args: [num, num], reply: { type: num, lineups: list(lineup) } },
  // args: kind of battle, "team_formation_[hero,…]" for each team, artifacts, the fight's own text, the kind of fight that follows or 0
  LINEUP_SAVE: {
    id: 10304052,
    send: 'lineup_SaveLineup',
    args: [num, list(text), list(num), text, num],
    reply: { type: num, lineups: list(lineup) },
  },
  /** All that the player has stored, on arrival. */
  LINEUP_INFO: { id: 10304053, reply: { all: list(record({ type: num, lineups: list(lineup) })) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof formation> {}
}
