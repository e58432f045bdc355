import type { Item } from '#state/items'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { rechargedSince } from '../../server/credit'
import { answers, during, keepTold, type Me, refuse } from '../../server/play'
import { type Player, world } from '../../server/world'
import { activityControl } from '../../tables/activityControl'
import { mailUntaken } from '../social/mail'

const BY_DATE = 2
const DAY = 86_400
type Row = (typeof activityControl)[number]
/** The second at which an event begins, and the one at which it is over. */
const spanOf = ({ openType, openTime, closeTime }: Row) => {
  if (!openType) return [0, 2 ** 31] as const
  if (openType === BY_DATE) return [Date.parse(`${openTime}+08:00`) / 1000, Date.parse(`${closeTime}+08:00`) / 1000] as const
  return [world.opened + (Number(openTime) - 1) * DAY, world.opened + Number(closeTime) * DAY] as const
}
/** Every answer asks for them. */
let known = { second: -1, opened: 0, rows: [] as Row[] }
const running = () => {
  const [second, { opened }] = [clock.second(), world]
  if (known.second !== second || known.opened !== opened) {
    const rows = Object.values(activityControl).filter((row) => {
      const [from, to] = spanOf(row)
      return second >= from && second < to
    })
    known = { second, opened, rows }
  }
  return known.rows
}
export const isRunning = (func: number) => running().some(({ funcId }) => funcId === func)
/** The event that runs for a function, or a refusal. `mainId` is the row of the event's own table. */
export const eventOf = (func: number) => {
  const row = running().find(({ funcId }) => funcId === func) ?? refuse('over')
  return { activityId: row.id, mainId: row.mainId, endTime: spanOf(row)[1] }
}
/** What a player has recharged since a run of an event began, in hundredths of a yuan. */
export const rechargedIn = (run: number, of: { player: Player }) => {
  const row = activityControl[run]
  return row ? rechargedSince(of, spanOf(row)[0]) : 0
}
/** The same for the run of now. */
export const rechargedDuring = (func: number) => (me: Me) => rechargedIn(runOf(func), me)
const runOf = (func: number) => running().find(({ funcId }) => funcId === func)?.id ?? 0
/** State of a player's that begins anew with each run of an event. */
export const duringEvent = (func: number) => during(() => runOf(func))
/** What players have reached but not taken when a run is over, comes by mail. `name`: under which `duringEvent` keeps it; `row`: of the event's own table. */
export const mailLeft = <State>(
  func: number,
  name: string,
  left: (state: State, row: number, of: { player: Player; run: number }) => readonly Item[],
) =>
  mailUntaken<State>(
    name,
    () => runOf(func),
    (run) => activityControl[run]!.name!,
    (state, run, player) => {
      const row = activityControl[run]
      return row ? left(state, row.mainId, { player, run }) : []
    },
  )
const calendar = keepTold('ACTIBITY_CONTROL_INFO', () => ({ list: running().map(({ id, funcId }) => ({ key: funcId, value: id })) }))

ringAt(() => running().map(({ id }) => id))

export default answers({ ACTIBITY_CONTROL_INFO: calendar })
