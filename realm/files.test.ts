import { mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { createServer, get } from 'node:http'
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
const status = (path: string) =>
  new Promise((done) => get({ port: (server.address() as AddressInfo).port, path }, (response) => done(response.resume().statusCode)))

test('a client that is built anew is served as it is now, and nothing beside it', async () => {
  writeFileSync(join(folder, 'game-1.js'), 'old')
  writeFileSync(join(folder, '.key'), 'secret')
  expect([await status('/game-1.js?v=1'), await status('/game-2.js')]).toEqual([200, 404])
  renameSync(join(folder, 'game-1.js'), join(folder, 'game-2.js'))
  expect([await status('/game-1.js'), await status('/game-2.js')]).toEqual([404, 200])
  for (const path of ['/.key', '/../../etc/hostname', '//etc/hostname', '/%', '/', '/game-2.js/'])
    expect(await status(path), path).toBe(404)
})
