import type { R, W } from './wire'

/** One kind of value on the wire. `Given` is what a writer may hand in for it. */
export interface Kind<T, Given = T> {
  /** Stands in for a field that a writer leaves out. */
  empty: T
  read(from: R): T
  write(to: W, value: Given): void
}
// biome-ignore lint/suspicious/noExplicitAny: a list of kinds holds kinds of anything
export type AnyKind = Kind<any>
export type Fields = Readonly<Record<string, AnyKind>>
export type Value<K extends AnyKind> = K['empty']
export type RecordOf<F> = { -readonly [K in keyof F]: F[K] extends AnyKind ? F[K]['empty'] : never }

const refuse = (value: unknown, kind: string): never => {
  throw new TypeError(`${JSON.stringify(value)} is no ${kind}`)
}

export const num: Kind<number> = {
  empty: 0,
  read: (from) => from.num(),
  write(to, value: unknown) {
    const number = typeof value === 'object' ? Number.NaN : Number(value) // ids of the host page arrive as texts
    to.num(Number.isNaN(number) ? refuse(value, 'number') : number)
  },
}
export const text: Kind<string> = {
  empty: '',
  read: (from) => from.text(),
  write(to, value: unknown) {
    to.text(typeof value === 'string' || typeof value === 'number' ? String(value) : refuse(value, 'text'))
  },
}
/** Read as 0 or 1. */
export const flag: Kind<number, number | boolean> = {
  empty: 0,
  read: (from) => from.byte(),
  write(to, value: unknown) {
    to.byte(typeof value === 'boolean' || typeof value === 'number' ? Number(value) : refuse(value, 'flag'))
  },
}
export const list = <T, Given>(of: Kind<T, Given>): Kind<T[], readonly Given[]> => ({
  empty: [],
  read(from) {
    const values: T[] = []
    for (let left = from.count(); left > 0; left--) values.push(of.read(from))
    return values
  },
  write(to, values) {
    if (!Array.isArray(values)) refuse(values, 'list')
    to.num(values.length)
    for (const value of values) of.write(to, value)
  },
})
export const record = <F extends Fields>(fields: F): Kind<RecordOf<F>> => {
  const names = Object.keys(fields)
  const kinds = Object.values(fields)
  const shape = Object.fromEntries(names.map((name) => [name, undefined]))
  return {
    empty: {} as RecordOf<F>,
    read(from) {
      const value: Record<string, unknown> = { ...shape } // faster than growing it field by field
      for (let i = 0; i < names.length; i++) value[names[i]!] = kinds[i] === num ? from.num() : kinds[i]!.read(from)
      return value as RecordOf<F>
    },
    write(to, value: Record<string, unknown>) {
      for (let i = 0; i < names.length; i++) kinds[i]!.write(to, value[names[i]!] ?? kinds[i]!.empty)
    },
  }
}
/** For a record that holds others of its own kind. */
export const lazy = <T, Given>(of: () => Kind<T, Given>): Kind<T, Given> => ({
  get empty() {
    return of().empty
  },
  read: (from) => from.nested((inner) => of().read(inner)),
  write: (to, value) => of().write(to, value),
})
