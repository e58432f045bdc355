import { strToU8, zipSync } from 'fflate'
import { expect, test, vi } from 'vitest'
import { getFactors, JsonTabs } from '#state/tables'
import { loadTables } from './tables'

test('a table file that is broken leaves those beside it', async () => {
  const files = { 'a.json': '{"factors":{"7":{"value":"1"}}}', 'b.json': '{"task":', 'c.json': '{"map":{}}' }
  const zip = zipSync(Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])))
  vi.stubGlobal('fetch', async () => new Response(zip))
  const error = vi.spyOn(console, 'error').mockReturnValue()
  vi.spyOn(console, 'log').mockReturnValue()
  await loadTables('/res/', 1)
  expect([getFactors(7)?.value, JsonTabs.getTabDatas('map'), JsonTabs.getTabDatas('task')]).toEqual(['1', {}, undefined])
  expect(error).toHaveBeenCalledOnce()
})
