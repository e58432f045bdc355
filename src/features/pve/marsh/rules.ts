export const MARSH = 2110
/** What the altar may give, and how much energy wakes it. */
export const SPIRITS = 52002
export const ENERGY = 52003
/** Who hides in the marsh, from deserters to nightmares. The first two are easy prey: whoever can do more sweeps them at once. */
export const GRADES = [10, 20, 30, 40, 50] as const
export type Grade = (typeof GRADES)[number]
export const isEasy = (grade: number) => grade <= 20
