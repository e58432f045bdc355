import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'

const { LIFE, ATTACK, DEFENCE } = AttributeType
/** A hero's potential: how much of each has been trained, and the skills in its places. */
export interface Potential {
  id: number
  star: number
  hp: number
  atk: number
  def: number
  skills: { key: number; value: number; valueStr: string }[]
}
export const FIELDS: Record<number, 'hp' | 'atk' | 'def'> = { [LIFE]: 'hp', [ATTACK]: 'atk', [DEFENCE]: 'def' }
export const numOf = (list: readonly Item[] = [], id = 0) => list.find((one) => one.id === id)?.num ?? 0
export const trainedOf = (data: Potential, attribute: number) => data[FIELDS[attribute] ?? 'hp']
export const isFull = (data: Potential, { max }: { max: readonly Item[] }) => max.every(({ id, num }) => trainedOf(data, id) >= num)
/** Something would be lost with him: a place without a skill doesn't count. */
export const isTrained = ({ hp, atk, def, star, skills }: Potential) => hp + atk + def + star > 0 || skills.some(({ value }) => value > 0)
