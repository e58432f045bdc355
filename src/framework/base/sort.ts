/** What is neither smaller nor greater, such as not-a-number, counts as equal. */
const compare = (a: never, b: never) => (a < b ? -1 : a > b ? 1 : 0)

type Read<T> = (one: T) => unknown
/** By several values in turn, the first difference deciding. */
const sorted = <T>(list: readonly T[], reads: readonly Read<T>[], descending: (index: number) => boolean, copy: boolean) => {
  const order = (a: T, b: T) => {
    for (const [i, read] of reads.entries()) {
      const difference = compare(read(a) as never, read(b) as never)
      if (difference) return descending(i) ? -difference : difference
    }
    return 0
  }
  return (copy ? [...list] : (list as T[])).sort(order)
}
const field =
  <T>(name: keyof T): Read<T> =>
  (one) =>
    one[name]
const nested =
  <T>(path: readonly string[]): Read<T> =>
  (one) =>
    path.reduce((value: unknown, name) => (value as Record<string, unknown> | undefined)?.[name], one)

/** Without a copy the list itself is sorted. Equal records keep their order. */
export const SortUtil = {
  sortBy: <T>(list: readonly T[], ascending = false, copy = true) => sorted(list, [(one) => one], () => !ascending, copy),
  sortBy2: <T>(list: readonly T[], name: keyof T, ascending = false, copy = true) => sorted(list, [field(name)], () => !ascending, copy),
  sortBy3: <T>(list: readonly T[], names: readonly (keyof T)[], descending = false, copy = true) =>
    sorted(list, names.map(field<T>), () => descending, copy),
  /** Each path leads through nested records, as in ['hero', 'level']. */
  sortBy4: <T>(list: readonly T[] | null | undefined, paths: readonly (readonly string[])[], ascending: readonly boolean[], copy = true) =>
    sorted(list ?? [], paths.map(nested<T>), (i) => !ascending[i], copy),
  sortBy5: <T>(list: readonly T[], names: readonly (keyof T)[], descending: readonly boolean[] = [], copy = true) =>
    sorted(list, names.map(field<T>), (i) => !!descending[i], copy),
}
