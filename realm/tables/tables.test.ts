import { expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { tables } from '../server/config'
import { attrName } from './attrName'
import { privilegeNew } from './commerce/privileges'
import { factors } from './factors'
import { functionOpen } from './functionOpen'
import { itemNew } from './itemNew'
import { practice, practice2, trialMain } from './main/practice'
import { system } from './system'

test('what the tables give and take exists, and so do the attributes that they raise', () => {
  const missing: string[] = []
  const check = (where: string, id: number, type = 0, num = 1) => {
    if (/(attr?(\d|Lv|Show1?)?|star\.\d+\.max|gs|madeA\d|forge|nature|(HegemonyBuff|mineRobber)\.\d+\.add)\.\d+$/i.test(where))
      return attrName[id] ?? missing.push(`${where} names attribute ${id}`)
    if (where.endsWith(`.${id}`)) return // a row's own number
    const row = itemNew[id]
    if (!row) missing.push(`${where} names ${id}`)
    else if (type && type !== row.itemType) missing.push(`${where}: ${id} is no ${type}`)
    else if (num % 1) missing.push(`${where}: ${num} of ${id}`)
  }
  const walk = (where: string, value: unknown) => {
    if (typeof value === 'string') {
      if (/^(\[\d+,\d+,[\d.]+\])+$/.test(value))
        for (const [, type, id] of value.matchAll(/\[(\d+),(\d+),/g)) check(where, Number(id), Number(type))
    } else if (value && typeof value === 'object') {
      if ('id' in value && 'num' in value && Object.keys(value).length <= 3)
        check(where, value.id as number, 'type' in value ? Number(value.type) : 0, value.num as number)
      for (const [key, inner] of Object.entries(value)) walk(`${where}.${key}`, inner)
    }
  }
  for (const [name, table] of Object.entries(tables)) walk(name, table)
  expect(missing).toEqual([])
  expect(Object.keys(tables).length).toBeGreaterThan(20)
})

test('ways to an item are those that lead to it', () => {
  const wayTo = (id: number) => itemNew[id]!.source[0]?.name
  expect([2, 1016, 4001, 1017, 1004].map(wayTo)).toEqual(['充值', '宝藏探索任务', '限时招募', '云梦泽', '活动获得']) // 4001 lies in a chest
  const all = [10, 17, 33].map((id) => itemNew[id]!.source.map(({ name }) => name))
  expect(all, 'rows have numbers, too: those are no items').toEqual([['铜雀台'], ['好友'], ['巅峰夺魁']])
})

test('what something costs is to be had somewhere, not only in some event', () => {
  const nowhere = new Set<string>()
  const walk = (value: unknown, isCost = false) => {
    if (!value || typeof value !== 'object') return
    const { id, num } = value as { id?: number; num?: number }
    const row = isCost && id && num ? itemNew[id] : undefined
    if (row?.source.every((way) => !way.id)) nowhere.add(row.name)
    for (const [key, inner] of Object.entries(value)) walk(inner, isCost || /cost|consume|price/i.test(key))
  }
  walk(tables)
  expect([...nowhere]).toEqual(['将星符']) // its own event leaves it
})

test('no two rights of cards have the same number: one would be worth what the other is', () => {
  const rights = Object.values(privilegeNew).flatMap((row) => row.function.map(({ type }) => type))
  expect(rights).toHaveLength(new Set(rights).size)
})

test('a hub opens with the first of its features: nobody is led to where all is closed', () => {
  const funs = (rows: object) => Object.values(rows).map((row: { funs: number }) => row.funs)
  const hubs: [hub: number, ways: number[]][] = [
    [PC.TRIAL_ID, funs(practice)],
    [PC.EPIC_ID, funs(practice2)],
    [PC.ARMY_ID, trialMain[5]!.funs.split(';').map(Number)],
    [PC.FIEF_ID, trialMain[6]!.funs.split(';').map(Number)],
  ]
  const opens = (func: number) => (functionOpen[func] ? (functionOpen[func].playerLv ?? 0) : Number.POSITIVE_INFINITY)
  for (const [hub, ways] of hubs) {
    const own = ways.filter((way) => way !== PC.RESONANCE) // that has an icon, and may come before its house
    expect(opens(hub), `${hub}`).toBe(Math.min(...own.map((way) => opens(system[way]?.functionId ?? way))))
  }
})

test('whatever leads somewhere names a way that exists', () => {
  const ways = new Set(Object.values(system).flatMap(({ id, linkID = id }) => [id, linkID]))
  const named = [...JSON.stringify(tables).matchAll(/"jumpId":(\d+)/g)].map(([, way]) => Number(way))
  expect(named.length).toBeGreaterThan(20)
  expect([...new Set(named)].filter((way) => way && !ways.has(way))).toEqual([])
})

const sources = import.meta.glob<string>(['/src/**/*.ts', '!/src/**/*.{test,scene}.ts'], { query: '?raw', import: 'default', eager: true })
test('every factor that the client reads has a row, be it an empty one', () => {
  const folders: Record<string, string> = {} // its number stands beside those who read it
  for (const [file, text] of Object.entries(sources)) {
    const folder = file.slice(0, file.lastIndexOf('/'))
    folders[folder] = `${folders[folder] ?? ''}${text}`
  }
  const read = Object.values(folders).flatMap((text) => {
    const readers = ['factor(?:Text|Numbers|Price)', 'getFactors', ...[...text.matchAll(/(\w+) = \(factor\b/g)].map(([, name]) => name)]
    const calls = text.matchAll(new RegExp(`\\b(?:${readers.join('|')})\\((\\w+)(?! \\+)\\b`, 'g'))
    return [...calls].flatMap(([, name = '']) => {
      const value = new RegExp(`const ${name}\\b[^=]*= ({(?:[^{}]|{[^{}]*})*}|\\[.*\\]|[\\d_]+)`)
      const numbers = /^\d/.test(name) ? name : (text.match(value)?.[1] ?? '')
      return [...numbers.matchAll(/\b\d[\d_]*\b(?!:)/g)].map(([number]) => number.replaceAll('_', ''))
    })
  })
  expect(new Set(read).size).toBeGreaterThan(180)
  expect([...new Set(read)].filter((factor) => !factors[factor])).toEqual([])
})
