import { packsOf, tasksOf } from '#state/function-ids'
import { itemNew } from './itemNew'
import { system } from './system'

/** Fields that say what is taken, or what only counts. */
const NO_GAIN = /^(cost|currency|conversion|consume|price|attr|nature)/i
/** Whatever a part of a table gives: records, texts "[kind,id,count]", and the bare ids of `showP`. */
const things = (value: unknown): number[] => {
  if (typeof value === 'string') return [...value.matchAll(/\[\d+,(\d+),\d+\]/g)].map(([, id]) => Number(id))
  if (!value || typeof value !== 'object') return []
  const { id, num, showP = [] } = value as { id?: number; num?: number; showP?: number[] }
  const isRow = (key: string, part: { id?: number } | null) => !Array.isArray(value) && String(part?.id) === key // its id is no item's
  const inner = Object.entries(value).flatMap(([key, part]) =>
    NO_GAIN.test(key) ? [] : isRow(key, part) ? things({ ...part, id: 0 }) : things(part),
  )
  return [...(id && num ? [id] : []), ...showP, ...inner]
}
/** A way that leads nowhere, for what no place gives at all times. */
const EVENTS = { id: 0, name: '活动获得' }
/** Tells of each item where it is to be had, be it in a chest or in pieces. */
export const findWays = (tables: Record<string, object>) => {
  const add = (ids: number[], way: { id: number; name: string }) => {
    const own = [tasksOf(way.id), packsOf(way.id)].flatMap((part) => system[part]?.gives ?? [])
    for (const id of ids) {
      if (own.includes(id)) continue
      const row = itemNew[id]
      if (!row || row.source.some((known) => known.id === way.id)) continue
      row.source.push(way)
      add(things(row.reward_cli), way)
    }
  }
  const named = (table: string) => table.split('.').reduce<unknown>((part, key) => (part as Record<string, unknown>)?.[key], tables)
  for (const { id, name, gives } of Object.values(system))
    add(
      gives.flatMap((one) => (typeof one === 'number' ? one : things(named(one)))),
      { id, name },
    )
  for (const { source } of Object.values(itemNew)) if (!source.length) source.push(EVENTS)
}
