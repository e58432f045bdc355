import type { Item } from '#state/items'
import type { ClassRow, Slot } from './quenching.tables'

type Classes = (order: number) => Pick<ClassRow, 'times'> | undefined

/** In their order, the first done first. */
export const stepsOf = (row?: Pick<ClassRow, 'times'>) => Object.values(row?.times ?? {})
/** All that a kind of skill has brought after so many steps of a class. The server reckons with the same. */
export const wonBy = (classes: Classes, order: number, lv: number, type: Slot): Item[] => {
  const step = lv > 0 ? stepsOf(classes(order))[lv - 1] : stepsOf(classes(order - 1)).at(-1)
  return step?.[`attr${type}`] ?? []
}
