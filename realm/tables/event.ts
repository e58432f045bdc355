import { packsOf, tasksOf } from '#state/function-ids'
import { PROMPT } from '#windows/prompt-kinds'
import { activityControl } from './activityControl'
import { functionIcon, icon } from './functionIcon'
import { functionOpen } from './functionOpen'
import { addPrompt } from './promptTop'
import { extend } from './rows'
import { system } from './system'
import { tipsShow } from './tipsShow'

type Icon = Parameters<typeof icon> extends [number, ...infer Rest] ? Rest : never
interface Event {
  name: string
  /** The number of its icon, its way and its runs, if not that of its function. */
  id?: number
  playerLv?: number
  /** Left out: it is a page of a hub. */
  icon?: Icon
  /** Tables that say what is to be had there. Left out: no way to an item leads there. */
  gives?: string[]
  /** What it takes, and its packs sell. The way there leads to them: the event's own would end where the player stands who lacks it. */
  sells?: number[]
  /** What its tasks bring of that. */
  earns?: number[]
  /** What its page says of it. */
  desc?: string
  /** Texts behind its question marks. */
  help?: Readonly<Record<number, string>>
  /** Left out: once, for a year from the opening of the servers, with row 1 of its own table. */
  runs?: readonly Partial<(typeof activityControl)[number]>[]
}
const YEAR = 365
/** Runs of so many days, beginning anew after so many. One after the other takes the next of so many rows of the event's own table. */
export const rounds = (days: number, every: number, rows = 1, first = 1) =>
  Array.from({ length: Math.floor((YEAR - first) / every) + 1 }, (_, i) => {
    const begin = first + every * i
    return { mainId: 1 + (i % rows), openTime: String(begin), closeTime: String(begin + days - 1) }
  })
/** All that the game must know of an event besides its own tables. */
export const addEvent = (
  func: number,
  { name, id = func, playerLv, icon: look, gives, sells, earns, desc, help = {}, runs = [{}] }: Event,
) => {
  extend(functionOpen, { [func]: { name, ...(playerLv && { playerLv }) } })
  if (look) extend(functionIcon, { [id]: icon(func, ...look) })
  if (gives || look) extend(system, { [id]: { name, functionId: func, linkID: id, gives: gives ?? [] } })
  if (earns) extend(system, { [tasksOf(id)]: { name: `${name}任务`, functionId: func, linkID: tasksOf(id), gives: earns } })
  if (sells) extend(system, { [packsOf(id)]: { name: `${name}礼包`, functionId: func, linkID: packsOf(id), gives: sells } })
  const emblem = look?.[3]?.[1].split('-')[0]
  if (emblem) addPrompt(PROMPT.event, id, [emblem, name, '限时开启，主公切莫错过！'], func)
  extend(tipsShow, Object.fromEntries(Object.entries(help).map(([row, text]) => [row, { text }])))
  const once = {
    mainId: 1,
    funcId: func,
    openType: 1,
    openTime: '1',
    closeTime: String(YEAR),
    name,
    icon: String(id),
    banner: String(id),
    ...(desc && { desc }),
  }
  extend(activityControl, Object.fromEntries(runs.map((run, i) => [runs.length > 1 ? 1000 * id + i : id, { ...once, ...run }])))
}
