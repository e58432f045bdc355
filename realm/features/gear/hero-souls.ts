/*
 * Lets souls possess heroes and turns both the souls and their common hall into strength. Stars
 * are kept per soul in the player's own data, while who possesses whom stands only in the heroes'
 * fighterSoulData, so wearers are found by search. Changes go through put or raise, and the souls
 * concerned are then told to the player with their new wearers. Hooks supply the attributes,
 * report the souls of a hero who leaves, and clear places that a loss of stars has closed.
 */
import { ACTIVATE, placesOf, SoulPutType } from '#features/gear/hero-souls/rules'
import { PC } from '#state/function-ids'
import { answers, type Me, onChange, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { fighterSoul, fighterSoulT } from '../../tables/gear/heroSouls'
import { type Hero, heroes, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'

/** The star of each soul that is awake. */
const stars = own('heroSouls', () => ({}) as Record<number, number>)
const soulsOf = ({ fighterSoulData = [] }: Hero) =>
  fighterSoulData.flatMap(({ key = 0, value = 0 }) => (value ? { key, value, valueStr: '' } : []))
const wearers = (me: { player: Player }, soul: number) => heroes(me).filter((hero) => soulsOf(hero).some(({ value }) => value === soul))
const recordOf = (me: Me, itemId: number) => ({ itemId, star: stars(me)[itemId]!, wearPids: wearers(me, itemId).map(({ pid }) => pid) })
const tell = (me: Me, souls: readonly number[], type = 2) => {
  if (souls.length) me.push('FIGHTER_SOUL_DATA_MSG', { type, fighterSouls: [...new Set(souls)].map((id) => recordOf(me, id)) })
}
/**
 * A sleeping soul has no star and falls to index -1, which has no row, so it is refused like an
 * unknown one.
 */
const rowOf = (me: { player: Player }, soul: number) => fighterSoul[soul]?.star[stars(me)[soul] ?? -1] ?? refuse('unknown')
/** The hall grows with each soul in it, and with each star. */
export const hallLevel = (me: { player: Player }) => Object.values(stars(me)).reduce((sum, star) => sum + 1 + star, 0)
// The hall's part depends on no single hero: souls at stars 0 and 2 make level 1 + 3 = 4 for all
// of them. A level without a row adds nothing.
strengtheners.push((me, hero) => [
  ...soulsOf(hero).flatMap(({ value }) => rowOf(me, value).attr),
  ...(fighterSoulT[hallLevel(me)]?.attr ?? []),
])
leavers.push((me, hero) =>
  tell(
    me,
    soulsOf(hero).map(({ value }) => value),
  ),
)

/**
 * Value 0 clears the place; otherwise the new soul replaces whatever stood at that key, so a place
 * holds one soul at most.
 */
const put = (me: Me, hero: Hero, key: number, value: number) =>
  raise(me, hero.pid, {
    fighterSoulData: [...soulsOf(hero).filter((one) => one.key !== key), ...(value ? [{ key, value, valueStr: '' }] : [])],
  })
/** Who has lost stars has fewer places. */
onChange.push((me) => {
  for (const hero of heroes(me)) {
    const open = placesOf(hero.stars)
    const gone = soulsOf(hero).filter(({ key }) => !open.includes(key))
    for (const { key } of gone) put(me, hero, key, 0)
    tell(
      me,
      gone.map(({ value }) => value),
    )
  }
})
const possess = (me: Me, hero: Hero, slot: number, soul: number) => {
  const has = soulsOf(hero)
  if (hero.failureTime || has.some(({ value }) => value === soul)) refuse('hero')
  if (!placesOf(hero.stars).includes(slot)) refuse('level')
  if (wearers(me, soul).length >= rowOf(me, soul).limit) refuse('full')
  put(me, hero, slot, soul)
  return [soul, ...has.flatMap(({ key, value }) => (key === slot ? value : []))]
}
const leave = (me: Me, pid: number, soul: number) => {
  const hero = heroOf(me, pid)
  const { key } = soulsOf(hero).find(({ value }) => value === soul) ?? refuse('unknown')
  put(me, hero, key, 0)
}

export default answers(PC.GENERAL_SOUL, {
  FIGHTER_SOUL_LIST: (me) => ({
    fighterSouls: Object.keys(stars(me)).map((id) => recordOf(me, Number(id))),
  }),
  FIGHTER_SOUL_ACTIVATE_OR_STAR_UP(me, soul, type) {
    const now = stars(me)[soul] ?? -1
    // Waking needs a soul without a star, and rising one that has it; now + 1 then fits both, as
    // waking goes from -1 to row 0.
    if ((type === ACTIVATE) !== now < 0) refuse('taken')
    me.take((fighterSoul[soul]?.star[now + 1] ?? refuse('full')).cost)
    stars(me)[soul] = now + 1
    for (const { pid } of heroes(me)) raise(me, pid, {}) // the hall strengthens everybody
    tell(me, [soul], type === ACTIVATE ? 1 : 2)
    return { fighterSoulLevel: hallLevel(me), tableId: soul, type }
  },
  UP_OR_DOWN_FIGHTER_SOUL(me, type, soul, pid, from, slot) {
    if (type !== SoulPutType.ON) leave(me, pid, soul)
    else if (from) leave(me, from, soul)
    // By now the soul has left its former hero, so a move does not count against its limit. With
    // limit 1 it could otherwise not change heroes.
    tell(me, type === SoulPutType.ON ? possess(me, heroOf(me, pid), slot, soul) : [soul])
    return undefined
  },
  ALL_UP_OR_DOWN_FIGHTER_SOUL(me, type, souls, pid) {
    const hero = heroOf(me, pid)
    const has = soulsOf(hero)
    if (type !== SoulPutType.ON) {
      raise(me, pid, { fighterSoulData: [] })
      tell(
        me,
        has.map(({ value }) => value),
      )
      return undefined
    }
    const empty = placesOf(hero.stars).filter((slot) => !has.some(({ key }) => key === slot))
    if (souls.length > empty.length) refuse('full')
    // heroOf is called anew for each soul, so that possess sees the places filled by the one
    // before it.
    tell(
      me,
      souls.flatMap((soul, i) => possess(me, heroOf(me, pid), empty[i]!, soul)),
    )
    return undefined
  },
})
