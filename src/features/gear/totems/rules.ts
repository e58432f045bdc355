import { heaped, type Item } from '#state/items'
import type { TotemLevel, TotemStage } from './totems.tables'

const WHOLE = 10_000
/** What a totem gives by its level and its stage. The server reckons with the same. */
export const gainsOf = (level: number, { attr }: Pick<TotemLevel, 'attr'>, stage: Pick<TotemStage, 'attr' | 'grow'>): Item[] => [
  ...attr,
  ...stage.attr,
  ...stage.grow.map(({ id, num }) => ({ id, num: num * level })),
]
/** What the heroes of a camp gain: by its own totem, or a share of what all others give. */
export const bonusOf = (
  camp: number,
  totems: readonly { id: number; special: number }[],
  gains: (camp: number) => readonly Item[],
): Item[] => {
  const row = totems.find(({ id }) => id === camp)
  if (!row) return []
  const raised = row.special ? totems.filter(({ special }) => !special) : [row]
  const share = row.special || WHOLE
  return heaped(raised.flatMap((one) => gains(one.id))).map(({ id, num }) => ({ id, num: Math.floor((num * share) / WHOLE) }))
}
