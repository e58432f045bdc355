/** What the tables alone decide is reckoned once for the same numbers. Nobody may change what it gives. */
export const once = <Of extends number[], T>(reckon: (...of: Of) => T) => {
  const known = new Map<string, T>()
  return (...of: Of): Readonly<T> => {
    const key = of.join()
    if (!known.has(key)) known.set(key, reckon(...of))
    return known.get(key)!
  }
}
