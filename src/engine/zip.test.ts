import { strToU8, zipSync } from 'fflate'
import { expect, test } from 'vitest'
import { Zip } from './zip'

test('entries of an archive come as text or bytes; a broken archive is refused', () => {
  const archive = zipSync({ 'shop.json': strToU8('{"名":"商店"}'), 'bg/1.jpg': new Uint8Array([1, 2, 3]) })
  const zip = new Zip(archive)
  expect(zip.names).toEqual(['shop.json', 'bg/1.jpg'])
  expect([zip.text('shop.json'), zip.bytes('bg/1.jpg'), zip.text('nobody')]).toEqual([
    '{"名":"商店"}',
    new Uint8Array([1, 2, 3]),
    undefined,
  ])
  expect(() => new Zip(archive.slice(0, 40))).toThrow()
})
