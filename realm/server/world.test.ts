import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test, vi } from 'vitest'

const folder = mkdtempSync(join(tmpdir(), 'realm-'))
afterAll(() => {
  vi.unstubAllEnvs()
  rmSync(folder, { recursive: true })
})
const start = () => {
  vi.resetModules()
  vi.stubEnv('REALM_FOLDER', folder)
  return import('./world')
}

test('accounts outlast the process; a damaged file stops the next one before it writes over them', async () => {
  const first = await start()
  const { user } = first.accountOf('ostik_h5', 'zhao')
  first.save()
  const second = await start()
  expect(second.accountOf('ostik_h5', 'zhao').user).toBe(user)
  expect(second.accountOf('ostik_h5', '__proto__').user).toBe(user + 1)
  second.save() // else it would do so once its folder is gone
  expect(readdirSync(folder)).toEqual(['realm.json'])

  writeFileSync(join(folder, 'realm.json'), '{"accounts"')
  await expect(start()).rejects.toThrow()
  expect(readFileSync(join(folder, 'realm.json'), 'utf8')).toBe('{"accounts"')
})
