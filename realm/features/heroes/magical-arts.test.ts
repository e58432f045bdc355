/*
 * Plays the arts of one hero from the first draw to his leaving, through requests answered as for
 * a real player. Both tests share one player, and the second relies on the first: it needs the 200
 * temperings done there and the 100 elixirs left over.
 */
import { expect, test } from 'vitest'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { magical } from '../../tables/heroes/magical'
import { COIN } from '../../tables/things'
import { heroes, raise, takeAway } from './heroes'
import arts from './magical-arts'

/**
 * A refused request answers with a number, a granted one with an object.
 */
const REFUSED = expect.any(Number)
const GUANYU = 201
const ELIXIR = 131_100
const LIFE = 31
interface Art {
  mid: number
  tid: number
  attrs: { key: number; value: number }[]
  unselectedAttrs: { key: number; value: number }[]
  magicalAttr: { key: number; value: number }[]
}
const { player, ask, give } = playerWith(1_000_131, arts)
give([GUANYU, 1, 9], [ELIXIR, 300], [COIN, 9_999_999])
const { pid } = heroes({ player }).at(-1)!
const life = () => heroes({ player }).find((one) => one.pid === pid)!.attributes![LIFE]!
const art = () => (ask('MAGICAL_INFO', pid) as { magical: Art }).magical
const total = ({ attrs }: Art) => attrs.reduce((sum, { value }) => sum + value, 0)

test('a hero comes upon one art, which tempering raises towards its top when only what is better is kept', () => {
  const first = art()
  // The first call of art() draws the art at random; the second must find the same one, with
  // nothing tempered yet.
  expect([total(first), art().mid]).toEqual([0, first.mid])
  expect(ask('MAGICAL_DISPOSE_SAVE_ATTR', pid), 'nothing to save').toEqual(REFUSED)
  const bare = life()
  for (let i = 0; i < 200; i++) {
    const { unselectedAttrs, attrs } = (ask('MAGICAL_DISPOSE_ATTR', pid) as { magical: Art }).magical
    for (const [n, { value }] of unselectedAttrs.entries()) {
      // Offers stand in the order of maxAttr, so the same index finds the limit of each.
      const { num: most, id } = magical[first.tid]!.maxAttr[n]!
      const now = attrs.find(({ key }) => key === id)!.value + value
      expect(now >= 0 && now <= most).toBe(true)
    }
    // An offer whose sum is not above zero is left unsaved, and the next tempering overwrites it.
    if (unselectedAttrs.reduce((sum, { value }) => sum + value, 0) > 0) ask('MAGICAL_DISPOSE_SAVE_ATTR', pid)
  }
  const most = magical[first.tid]!.maxAttr.reduce((sum, { num }) => sum + num, 0)
  // Each of the 200 tries took one elixir, saved or not: 300 - 200 = 100.
  expect([player.bag[ELIXIR], total(art()) > 0.6 * most, life() > 1.1 * bare]).toEqual([100, true, true])
})

test('arts are exchanged and spent on each other; a hero who leaves gives back what tempering took', () => {
  const own = art().tid
  const others = Object.keys(magical)
    .map(Number)
    .filter((id) => id !== own)
  give([others[0]!, 1], [others[1]!, 1])
  const free = () => (ask('MAGICAL_LIST', pid) as { magicals: Art[] }).magicals
  const [spent, worn] = free()
  const trained = life()
  expect(ask('MAGICAL_COMPOUND', pid, spent!.mid)).toMatchObject({ myMagical: { tid: own, magicalAttr: [{ value: 300 }] } })
  expect(ask('MAGICAL_COMPOUND', pid, spent!.mid), 'it is gone').toEqual(REFUSED)
  ask('MAGICAL_UP', pid, worn!.mid)
  // The tempered art is free again and an untrained one is in its place, so life falls.
  expect([free().map(({ tid }) => tid), life() < trained]).toEqual([[own], true])
  ask('MAGICAL_DOWN', pid)
  // Both arts are free now. He has had his first art already, so MAGICAL_INFO draws no other and
  // mid is undefined.
  expect([free().length, art().mid, ask('MAGICAL_DISPOSE_ATTR', pid)]).toEqual([2, undefined, REFUSED])
  // The list keeps the order of arrival, so the first free art is his own, with its 200
  // temperings.
  ask('MAGICAL_UP', pid, free()[0]!.mid)
  turn(player, (me) => void raise(me, pid, { failureTime: 9e9 }))
  expect(ask('MAGICAL_DISPOSE_ATTR', pid), 'he is lent').toEqual(REFUSED)
  turn(player, (me) => {
    raise(me, pid, { failureTime: 0 })
    takeAway(me, [pid])
    return undefined
  })
  expect(player.bag[ELIXIR]).toBe(300)
})
