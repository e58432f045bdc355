/** While a finger's choice is drawn: the list that it was made in, and those that have begun anew since. */
let begun: Set<object> | undefined

/** A finger turns to another tab, page or day. The lists that this fills show it from the first record on. */
export const turn = (by: object, run: () => void) => {
  const outer = begun
  begun = new Set([by])
  try {
    run()
  } finally {
    begun = outer
  }
}
/** Only once for each turn: its owner may lead on to a certain record. */
export const beginsAnew = (list: object) => {
  if (!begun || begun.has(list)) return false
  begun.add(list)
  return true
}
