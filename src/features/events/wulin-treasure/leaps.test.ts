import { expect, test } from 'vitest'
import { leapsTo, POSTS } from './leaps'

test('he leaps from post to post, ever slower, and lands on the prize', () => {
  for (const from of POSTS)
    for (const post of POSTS) {
      const leaps = leapsTo(from, post)
      expect(leaps.at(-1)!.post).toBe(post)
      expect(leaps.every((leap, i) => leap.post === ((i ? leaps[i - 1]!.post : from) % 12) + 1)).toBe(true)
      expect(leaps.every((leap, i) => !i || leap.ms >= leaps[i - 1]!.ms)).toBe(true)
      expect(leaps.length).toBeLessThan(9 + 12)
    }
})
