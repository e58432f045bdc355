import { engineTime } from '#base'

/** A tap within so many milliseconds was meant for the row that lay there before. */
export const DOUBLE_TAP = 400

/**
 * For lists whose rows leave them once they are answered, so that the next one comes up under the finger: whoever taps twice would
 * answer that one too. Told whose rows are drawn, it returns what their taps go through, those of one row with its id where others come
 * and go all the time. Also for a button that means something else once it is answered, such as one whose next use costs something:
 * then it is told which of them it is.
 */
export const steadyRows = () => {
  let shown: readonly (number | string)[] = []
  /** When another row came to lie in a place. */
  const movedAt: number[] = []
  return (ids: typeof shown) => {
    for (const [place, id] of shown.entries()) if (id !== ids[place]) movedAt[place] = engineTime()
    shown = ids
    return <Args extends unknown[]>(tap: (...args: Args) => void, id?: number | string) =>
      (...args: Args) => {
        const places = id === undefined ? movedAt : [movedAt[shown.indexOf(id)]]
        if (places.every((at = Number.NEGATIVE_INFINITY) => engineTime() - at > DOUBLE_TAP)) tap(...args)
      }
  }
}
