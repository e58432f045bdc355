/*
 * Changes a hero into another of the listed forms, free so many times a day and for materials
 * after that.
 */
import { answers, refuse, today } from '../server/play'
import { factors, numbersOf } from '../tables/factors'
import '../tables/wake'
import { become, heroOf } from './heroes'

/**
 * Takes the two numbers before each closing bracket: `[7,20]` gives id 7 and num 20.
 */
const materials = () => [...factors[32305]!.value.matchAll(/(\d+),(\d+)\]/g)].map(([, id, num]) => ({ id: Number(id), num: Number(num) }))
/** How often that was free today. */
export const awakened = today('awakened', () => ({ count: 0 }))

export default answers({
  FIGHTER_WAKE(me, pid, tid) {
    const hero = heroOf(me, pid)
    const forms = numbersOf(32300)
    // Both the wanted form and the present one have to be listed.
    if (hero.failureTime || tid === hero.tid || ![tid, hero.tid].every((one) => forms.includes(one))) refuse('hero')
    // Counting or paying comes before `become`, so a player who can't pay keeps the old form.
    const free = awakened(me)
    if (free.count < numbersOf(32304)[0]!) free.count++
    else me.take(materials())
    become(me, pid, tid)
    return { pid, awakenFreeNum: free.count }
  },
})
