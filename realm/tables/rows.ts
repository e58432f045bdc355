type Getter = (...keys: never[]) => unknown
/** What a getter of the client finds, by key. */
export type Rows<G extends Getter> = Record<number, NonNullable<ReturnType<G>>>
/** Gives each row its key as `id`. */
export const numbered = <R>(rows: Record<number, R>) =>
  Object.fromEntries(Object.entries(rows).map(([id, row]) => [id, { id: Number(id), ...row }])) as Record<number, R & { id: number }>
