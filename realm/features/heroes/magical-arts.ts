/*
 * Keeps the arts of a player in one list, where `wearId` holds the pid of the wearer or 0 for a
 * free art. A hero draws his first art when his info is first asked for; others come in as items
 * through `holders`. Tempering makes an offer in `unselectedAttrs`, which counts only once it is
 * saved into `attrs`. The hooks in `strengtheners` and `leavers` add what a worn art gives to its
 * hero and pay tempering back when he leaves.
 */
import { artGains } from '#features/heroes/magical-arts/rules'
import { asItems, valueAt } from '#state/pairs'
import { attributesOf } from '../../fights/strength'
import { answers, holders, type Me, own, pick, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { magical } from '../../tables/heroes/magical'
import { KIND } from '../../tables/itemNew'
import { grownOf, heroOf, leavers, raise, strengtheners } from './heroes'

const FUNC = 131_001

interface Pair {
  key: number
  value: number
  valueStr: string
}
const pair = (key: number, value: number): Pair => ({ key, value, valueStr: '' })
/**
 * Starts with every tempered value at 0 and builds new pairs, so that tempering never writes into
 * the table rows.
 */
const make = (tid: number, wearId: number) => ({
  mid: newId(),
  tid,
  wearId,
  attrs: magical[tid]!.initialAttr.map(({ id }) => pair(id, 0)),
  unselectedAttrs: [] as Pair[],
  lifeAttr: magical[tid]!.lifeAttr.map(({ key, value }) => pair(key, value)),
  magicalAttr: [] as Pair[],
  /** How often it was tempered. */
  operation: 0,
})
/** `awake`: heroes who have come upon their first art. */
const mine = own('arts', () => ({ all: [] as ReturnType<typeof make>[], awake: [] as number[] }))
const artOf = (me: { player: Player }, pid: number) => mine(me).all.find(({ wearId }) => wearId === pid)
/**
 * The art on a hero, for requests that change it. A hero with a failureTime is refused before his
 * art is looked for.
 */
const worn = (me: Me, pid: number) => {
  if (heroOf(me, pid).failureTime) refuse('hero')
  return artOf(me, pid) ?? refuse('unknown')
}
const free = (me: Me, mid: number) => mine(me).all.find((one) => one.mid === mid && !one.wearId) ?? refuse('unknown')
/**
 * Expects a mid that is in the list: for an unknown one findIndex gives -1, and splice would take
 * out the last art. Callers find the art first.
 */
const lose = (me: Me, mid: number) => {
  const { all } = mine(me)
  return all.splice(
    all.findIndex((one) => one.mid === mid),
    1,
  )[0]!
}

strengtheners.push((me, hero) => {
  const art = artOf(me, hero.pid)
  if (!art) return []
  const attributes = attributesOf(grownOf(hero))
  return [...artGains(art.attrs, (id) => attributes[id] ?? 0), ...asItems([...art.lifeAttr, ...art.magicalAttr])]
})
// The worn art goes with its hero, and its tempering is paid back in full: 200 temperings at 1
// elixir each give 200. An art never tempered gives nothing.
leavers.push((me, { pid }) => {
  const art = artOf(me, pid)
  if (!art) return
  const { tid, operation } = lose(me, art.mid)
  me.give(magical[tid]!.primaryConsume.flatMap(({ id, num }) => (operation ? { id, num: num * operation } : [])))
})
// As items, only free arts count; a worn one is not in the bag.
holders[KIND.art] = {
  count: (me, id) => mine(me).all.filter(({ tid, wearId }) => tid === id && !wearId).length,
  give: (me, id, num) => void mine(me).all.push(...Array.from({ length: num }, () => make(id, 0))),
  take: () => refuse('items'), // players choose which arts to spend
}

/** The nearer to the top, the rarer a change for the better. */
const change = (value: number, most: number) => {
  const luck = 1.6 * Math.random() - 0.4 - (0.6 * value) / most
  return Math.max(-value, Math.min(most - value, Math.round((luck * most) / 40)))
}
export default answers(FUNC, {
  MAGICAL_INFO(me, pid) {
    const hero = heroOf(me, pid)
    const { all, awake } = mine(me)
    // `awake` remembers the pid even after the art is taken off or replaced, so that each hero
    // draws only once.
    if (!hero.failureTime && !awake.includes(pid)) {
      awake.push(pid)
      all.push(make(pick(Object.values(magical)).id, pid))
      raise(me, pid, {})
    }
    return { pid, magical: artOf(me, pid) ?? {} }
  },
  MAGICAL_LIST: (me, pid) => ({ magicals: mine(me).all.filter(({ wearId }) => !wearId), myMagical: artOf(me, pid) ?? {} }),
  MAGICAL_DISPOSE_ATTR(me, pid) {
    const art = worn(me, pid)
    const { maxAttr, primaryConsume } = magical[art.tid]!
    // Checked before anything is taken, so a full art costs nothing.
    if (maxAttr.every(({ id, num }) => valueAt(art.attrs, id) === num)) refuse('full')
    me.take(primaryConsume)
    art.operation++
    // Replaces an offer that was not saved; `attrs` stays as it is until the save.
    art.unselectedAttrs = maxAttr.map(({ id, num }) => pair(id, change(valueAt(art.attrs, id), num)))
    return { pid, magical: art }
  },
  MAGICAL_DISPOSE_SAVE_ATTR(me, pid) {
    const art = worn(me, pid)
    if (!art.unselectedAttrs.length) refuse('early')
    art.attrs = art.attrs.map(({ key, value }) => pair(key, value + valueAt(art.unselectedAttrs, key)))
    // Without this the same offer could be added again and again.
    art.unselectedAttrs = []
    raise(me, pid, {})
    return { pid, magical: art }
  },
  MAGICAL_UP(me, pid, mid) {
    // `worn` will not do here, since a hero without an art may put one on.
    if (heroOf(me, pid).failureTime) refuse('hero')
    const art = free(me, mid)
    const last = artOf(me, pid)
    // The former art goes back among the free ones with its tempering kept.
    if (last) last.wearId = 0
    art.wearId = pid
    raise(me, pid, {})
    return { pid, myMagical: art }
  },
  MAGICAL_DOWN(me, pid) {
    worn(me, pid).wearId = 0
    raise(me, pid, {})
    return { pid }
  },
  /** What the spent art gives without training goes over to his, in place of what came from another. */
  MAGICAL_COMPOUND(me, pid, mid) {
    const art = worn(me, pid)
    const { lifeAttr } = lose(me, free(me, mid).mid)
    // Only attributes that his art does not give yet go over. If the spent art gives keys 1 and 2
    // and his already gives 1, only 2 is passed on.
    const given = lifeAttr.filter(({ key }) => !valueAt([...art.lifeAttr, ...art.magicalAttr], key))
    if (!given.length) refuse('early')
    art.magicalAttr = given
    raise(me, pid, {})
    return { myMagical: art }
  },
})
