import { answers, type Me, own, refuse, today } from '../../server/play'
import { factors, numbersOf } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import '../../tables/heroes/wake'
import { become, bornAs, type Hero, heroes, heroOf, leavers, raise } from './heroes'
import { hasSkin } from './skins'

const FUNC = 840

const materials = () => [...factors[32305]!.value.matchAll(/(\d+),(\d+)\]/g)].map(([, id, num]) => ({ id: Number(id), num: Number(num) }))
/** How often that was free today. */
export const awakened = today('awakened', () => ({ count: 0 }))

/** What each of his forms has chosen for itself, by hero: talents by star, and a skin. */
const forms = own('forms', () => ({}) as Record<number, Record<number, { talents: Record<number, number>; skin: number }>>)
leavers.push((me, { pid }) => void delete forms(me)[pid])
const note = (me: Me, { pid, tid, mifa = [], wearSkin: skin = 0 }: Hero) => {
  forms(me)[pid] ??= {}
  forms(me)[pid]![tid] = { talents: Object.fromEntries(mifa.map(({ key = 0, value = 0 }) => [key, value])), skin }
}
/** Talents that he has in both forms stay, others come back with the form that chose them. */
const recall = (me: Me, { pid, tid, mifa = [], wearSkin }: Hero, talentsBefore: readonly number[], born: number) => {
  const { talents = {}, skin = 0 } = forms(me)[pid]![tid] ?? {}
  const libs: Record<number, { lib: number[] }> = fighter[tid]!.mifaLib
  const talentAt = (star: number, i: number) => talents[star] || (libs[star]?.lib.includes(talentsBefore[i]!) ? talentsBefore[i]! : 0)
  const isOnly = heroes(me).filter((one) => one.tid === tid).length < 2 // else he wears what the others do
  raise(me, pid, {
    mifa: mifa.map((one, i) => ({ ...one, value: talentAt(one.key ?? 0, i) })),
    wearSkin: isOnly && hasSkin(me, skin) ? skin : wearSkin,
    status: tid === born ? 0 : born,
  })
}

export default answers(FUNC, {
  FIGHTER_WAKE(me, pid, tid) {
    const hero = heroOf(me, pid)
    const all = numbersOf(32300)
    if (hero.failureTime || tid === hero.tid || ![tid, hero.tid].every((one) => all.includes(one))) refuse('hero')
    const free = awakened(me)
    if (free.count < numbersOf(32304)[0]!) free.count++
    else me.take(materials())
    note(me, hero)
    const talents = (hero.mifa ?? []).map(({ value = 0 }) => value)
    const born = bornAs(hero)
    recall(me, become(me, pid, tid), talents, born)
    return { pid, awakenFreeNum: free.count }
  },
})
