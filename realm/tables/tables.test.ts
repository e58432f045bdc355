import { expect, test } from 'vitest'
import { tables } from '../server/config'
import { itemNew } from './itemNew'

interface Named {
  id: number
  num: number
  type?: number
}
const isNamed = (value: object): value is Named => 'id' in value && 'num' in value && Object.keys(value).length <= 3

test('what the tables give and take exists', () => {
  const missing: string[] = []
  const check = (where: string, { id, type }: Pick<Named, 'id' | 'type'>) => {
    const row = itemNew[id]
    if (!row) missing.push(`${where} names ${id}`)
    else if (type && type !== row.itemType) missing.push(`${where}: ${id} is no ${type}`)
  }
  const walk = (where: string, value: unknown) => {
    if (typeof value === 'string') {
      const [, type, id] = value.match(/^\[(\d+),(\d+),\d+\]$/) ?? []
      if (id) check(where, { type: Number(type), id: Number(id) })
    } else if (value && typeof value === 'object') {
      if (isNamed(value)) check(where, value)
      for (const [key, inner] of Object.entries(value)) walk(`${where}.${key}`, inner)
    }
  }
  for (const [name, table] of Object.entries(tables)) walk(name, table)
  expect(missing).toEqual([])
  expect(Object.keys(tables).length).toBeGreaterThan(20)
})
