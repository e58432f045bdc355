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

test('tables on a slow line are fetched once, however long they take; those that hang, again', async () => {
  vi.useFakeTimers()
  const zip = zipSync({ 'cfg2.json': strToU8('{"factors":{"8":{"value":"2"}}}') })
  let asked = 0
  const fetched = async (_: string, { signal }: RequestInit) => {
    asked++
    const bring = async (to: ReadableStreamDefaultController) => {
      signal!.addEventListener('abort', () => to.error(signal!.reason))
      if (asked === 1) return
      for (const byte of zip) {
        await new Promise((go) => setTimeout(go, 500))
        to.enqueue(Uint8Array.of(byte))
      }
      to.close()
    }
    return new Response(new ReadableStream({ start: (to) => void bring(to) }))
  }
  vi.stubGlobal('fetch', fetched)
  const load = loadTables('/res/', 2)
  await vi.advanceTimersByTimeAsync(200_000)
  vi.useRealTimers()
  await load
  expect([getFactors(8)?.value, asked]).toEqual(['2', 2])
})

test('a host that is slow is left in peace for a minute, and heard to the end though it refuses to be asked again', async () => {
  vi.useFakeTimers()
  let asked = 0
  const answer = (text: string, ms: number) => new Promise<string>((go) => setTimeout(go, ms, text))
  vi.stubGlobal('loadZip', () => (asked++ ? Promise.reject(new Error('busy')) : answer('{"factors":{"9":{"value":"3"}}}', 80_000)))
  void loadTables('/res/', 3)
  await vi.advanceTimersByTimeAsync(55_000)
  const before = asked
  await vi.advanceTimersByTimeAsync(30_000)
  vi.useRealTimers()
  vi.unstubAllGlobals()
  expect([before, getFactors(9)?.value]).toEqual([1, '3'])
})

test('an archive that lies broken in the browser’s store is fetched past it', async () => {
  const zip = zipSync({ 'cfg4.json': strToU8('{"factors":{"10":{"value":"4"}}}') })
  const caches: unknown[] = []
  vi.stubGlobal('fetch', async (_: string, { cache }: RequestInit) => {
    caches.push(cache)
    return new Response(cache === 'reload' ? zip : zip.slice(0, 40))
  })
  void loadTables('/res/', 4)
  await vi.waitFor(() => expect([getFactors(10)?.value, caches]).toEqual(['4', ['default', 'reload']]))
})
