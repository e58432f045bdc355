import { mkdirSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { createServer, get, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { files } from './files'

const folder = mkdtempSync(join(tmpdir(), 'client-'))
const server = createServer(files(folder))
await new Promise<void>((ready) => void server.listen(0, ready))
afterAll(() => {
  server.close()
  rmSync(folder, { recursive: true })
})
/** As it stands: `fetch` would tidy the address. */
const ask = (path: string, headers = {}) =>
  new Promise<IncomingMessage>((done) =>
    get({ port: (server.address() as AddressInfo).port, path, headers }, (response) => done(response.resume())),
  )
const status = async (path: string) => (await ask(path)).statusCode

test('a client that is built anew is served as it is now, and nothing beside it', async () => {
  writeFileSync(join(folder, 'game-1.js'), 'old')
  writeFileSync(join(folder, '.key'), 'secret')
  expect([await status('/game-1.js?v=1'), await status('/game-2.js')]).toEqual([200, 404])
  renameSync(join(folder, 'game-1.js'), join(folder, 'game-2.js'))
  expect([await status('/game-1.js'), await status('/game-2.js')]).toEqual([404, 200])
  for (const path of ['/.key', '/../../etc/hostname', '//etc/hostname', '/%', '/', '/game-2.js/'])
    expect(await status(path), path).toBe(404)
})

test('texts come packed, and only once', async () => {
  const text = 'the same line\n'.repeat(500)
  mkdirSync(join(folder, 'assets'))
  for (const name of ['assets/game-1.js', 'game.html']) writeFileSync(join(folder, name), text)
  const [asset, page] = [await ask('/assets/game-1.js', { 'accept-encoding': 'gzip' }), await ask('/game.html')]
  expect(asset.headers).toMatchObject({ 'content-encoding': 'gzip', 'cache-control': expect.stringContaining('immutable') })
  expect(page.headers['content-encoding']).toBeUndefined()
  expect(page.headers['cache-control']).toBe('no-cache')
  expect((await ask('/game.html', { 'if-none-match': page.headers.etag })).statusCode).toBe(304)
})
