/*
 * Checks how Ground swaps the small picture for pieces, with a stubbed fetch whose pack answer
 * waits until the test calls bring.
 */
import { zipSync } from 'fflate'
import { afterAll, expect, test, vi } from 'vitest'
import { Ground } from './ground'

afterAll(() => vi.unstubAllGlobals())

test('on a slow line the small picture of a land stands for its pieces until their pack has come: none is fetched besides', async () => {
  const asked: string[] = []
  let bring = () => {}
  const pack = new Promise<void>((come) => {
    bring = come
  })
  // Names must match the row_column keys that reveal builds: 200 by 100 in pieces of 100 gives row
  // 0, columns 0 and 1.
  const pieces = zipSync({ 'M1/M1_0_0.jpg': new Uint8Array(1), 'M1/M1_0_1.jpg': new Uint8Array(1) })
  const land = { width: 200, height: 100, mapPieceWidth: 100, mapPieceHeight: 100, mapGridWidth: 200, mapGridHeight: 100 }
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url)
    if (url.includes('.json')) return Response.json(land)
    if (url.includes('.map')) await pack
    return new Response(url.includes('.map') ? pieces : 'picture')
  })
  const ground = new Ground()
  const coming = ground.load('M1')
  await vi.waitFor(() => expect(ground.children).toHaveLength(1))
  const [small] = ground.children
  // While the pack is pending, reveal only remembers this view; load replays it at the end, which
  // adds both pieces.
  ground.reveal(0, 0, 200, 100)
  expect(ground.children).toEqual([small])
  bring()
  await coming
  expect([ground.children.length, small!.destroyed, asked.filter((url) => url.includes('M1_0_'))]).toEqual([2, true, []])
})
