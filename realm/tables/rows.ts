type Getter = (...keys: never[]) => unknown
type RowOf<G extends Getter> = [G] extends [never] ? unknown : Omit<NonNullable<ReturnType<G>>, 'id'>

type KeysOf<T> = T extends unknown ? keyof T : never
/** What lies there in any of the types. What is listed by number may be built as listed by text. */
type At<T, K> = T extends unknown ? NonNullable<T[(K extends keyof T ? K : string extends K ? number : never) & keyof T]> : never
/** Names in what is given that the wanted type doesn't know, or "any" where nothing is known of it. */
type Slips<Given, Wanted, Own = never> = [Given] extends [never]
  ? never
  : [unknown] extends [Given]
    ? 'any'
    : [Given] extends [readonly unknown[]]
      ? Slips<Given[number], At<Wanted, number>, Own>
      : [Given] extends [object]
        ? { [K in Exclude<KeysOf<Given>, Own>]: [At<Wanted, K>] extends [never] ? K : Slips<At<Given, K>, At<Wanted, K>, Own> }[Exclude<
            KeysOf<Given>,
            Own
          >]
        : never
type Checked<All, G extends Getter, Own> = [G] extends [never]
  ? unknown
  : [Slips<All[keyof All], RowOf<G>, Own | 'id'>] extends [never]
    ? Readonly<Record<string, RowOf<G>>>
    : { 'the client does not know': Slips<All[keyof All], RowOf<G>, Own | 'id'> }

const made = new WeakSet<object>()
export const isTable = (value: unknown): value is object => made.has(value as object)

/**
 * A table under the name of its export: `table<typeof getTower>()({ 1: { … } })`. Each row gets its number as `id`. Fields that the
 * client's getter doesn't declare are slips, but for those named as `Own`. A table that no feature reads yet has no getter.
 */
export const table =
  <G extends Getter = never, Own extends string = never>() =>
  <R extends object, All extends object>(rows: Readonly<Record<string, R>> & All & Checked<All, G, Own>) => {
    const numbered = Object.entries<R>(rows).map(([id, row]) => [id, Number.isNaN(Number(id)) ? row : { id: Number(id), ...row }])
    // Some rows have a field of that name themselves.
    const all = Object.fromEntries(numbered) as Record<string, R & RowOf<G> & (R extends { id: unknown } ? unknown : { id: number })>
    made.add(all)
    return all
  }

/** Rows by their numbers, from 1 on. */
export const numbered = <R>(rows: readonly R[]) => Object.fromEntries(rows.map((row, i) => [i + 1, row]))

/** Any number and any text, where the rows so far hold certain ones. */
type Wide<T> = T extends number ? number : T extends string ? string : T extends object ? { [K in keyof T]: Wide<T[K]> } : T
type RowIn<R> = R extends { id: number } ? Wide<Omit<R, 'id'>> : R extends unknown ? Wide<R> : never
/** Adds a feature's rows to a table that features share, so that all of its rows stand in one file. */
export const extend = <R extends object>(all: Record<string, R>, rows: Readonly<Record<number, RowIn<NoInfer<R>>>>) => {
  for (const [id, row] of Object.entries(rows)) {
    if (all[id]) throw new Error(`Two rows share the number ${id}: ${JSON.stringify([all[id], row])}`)
    all[id] = { id: Number(id), ...(row as object) } as R
  }
}
