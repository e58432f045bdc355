import type { Item } from '#state/items'
import type { SoulStar } from './war-soul.tables'

/** So many stars a hero must have. */
export const FROM = 7
export const PLACES = [1, 2, 3] as const
const WHOLE = 10_000

type Stars = Readonly<Record<number, Pick<SoulStar, 'skill'>>>
/** A skill that can be put into a place, and the stars at which it grows. */
export interface Choice {
  steps: { star: number; id: number }[]
}
export const choicesAt = (stars: Stars = {}, place: number): Choice[] => {
  const choices = new Map<string, Choice>()
  for (const [star, { skill }] of Object.entries(stars))
    for (const [, key = '', skillId] of skill.matchAll(/(\d+):(\d+)/g)) {
      if (Math.floor(Number(key) / 10) !== place) continue
      const id = Number(skillId)
      const { steps } = choices.get(key) ?? { steps: [] }
      if (steps.at(-1)?.id !== id) steps.push({ star: Number(star), id })
      choices.set(key, { steps })
    }
  return [...choices.values()]
}
/** How far it has grown; 0: its star is still to come. */
export const gradeOf = ({ steps }: Choice, star: number) => steps.filter((step) => step.star <= star).length
export const skillAt = (choice: Choice, star: number) => choice.steps[gradeOf(choice, star) - 1]?.id ?? 0
/** The star that opens a place. */
export const opensAt = (stars: Stars | undefined, place: number) => Math.min(...choicesAt(stars, place).map(({ steps }) => steps[0]!.star))

/** What level and star give together. The server reckons with the same. */
export const soulAttributes = ({ attr }: { attr: readonly Item[] }, star: Pick<SoulStar, 'attr'>): Item[] =>
  attr.flatMap(({ id, num }) => {
    const more = star.attr.find((one) => one.id === id)
    return more ? { id, num: Math.ceil((num * (WHOLE + more.num)) / WHOLE) } : []
  })
/** What the next star takes, as all steps list it. */
export const demandsOf = ({ expend, expendItemID, itemID }: SoulStar) => ({
  needSelf: expend.slice(0, 1),
  campCost: expendItemID.slice(0, 1),
  itemCost: itemID.slice(0, 1),
})
