import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { md5 } from './md5'

test('the digest is the one that servers make', () => {
  for (const text of ['', '赵云', ...[55, 56, 63, 64, 65, 200].map((size) => 'x'.repeat(size))])
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'))
})
