import { expect, test } from 'vitest'
import { CallBack, FuncUtils } from './callback'

const owner = { values: (...values: unknown[]) => values }

test.each([
  ['given values', CallBack.create(owner.values, owner), [3], [3]],
  ['the bound value first', CallBack.create(owner.values, owner, 'cell'), ['item'], ['cell', 'item']],
  ['a bound 0', CallBack.create(owner.values, owner, 0), [], [0]],
  ['no empty bound value', CallBack.create(owner.values, owner, null), [3], [3]],
])('a handle passes on %s', (_, handle, given, got) => expect(handle.execute(...given)).toEqual(got))

test('a released handle does nothing; a single-use one releases itself', () => {
  const handle = CallBack.create(owner.values, owner)
  const once = CallBack.create(owner.values, owner, 1, true)
  CallBack.relesea(handle)
  CallBack.relesea(null)
  expect([handle.execute(), once.execute(), once.execute()]).toEqual([undefined, [1], undefined])
  expect(() => FuncUtils.execute(undefined)).not.toThrow()
})
