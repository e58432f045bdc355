import { engineTime } from '#base'

/** A tap within so many milliseconds was meant for the row that lay there before. */
export const DOUBLE_TAP = 400

/**
 * For lists whose rows leave them once they are answered, so that the next one comes up under the finger: whoever taps twice would
 * answer that one too. Told whose rows are drawn, it returns what their taps go through. Also for a button that means something else
 * once it is answered, such as one whose next use costs something: then it is told which of them it is.
 */
export const steadyRows = () => {
  let shown: readonly (number | string)[] = []
  let movedAt = Number.NEGATIVE_INFINITY
  return (ids: typeof shown) => {
    if (shown.some((id, place) => id !== ids[place])) movedAt = engineTime()
    shown = ids
    return <Args extends unknown[]>(tap: (...args: Args) => void) =>
      (...args: Args) => {
        if (engineTime() - movedAt > DOUBLE_TAP) tap(...args)
      }
  }
}
