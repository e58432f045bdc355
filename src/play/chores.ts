/** Runs due, an item that they cost, how many of it, and a state of the chore's own. */
export type Times = [runs: number, item: number, cost: number, state: number]

/** A daily chore that the steward can do. Its feature registers it under its system's id. */
export interface Chore {
  times(sid: number): Times
  /** The reply that its requests bring; nothing: it can't be ticked. */
  reply(sid: number, mode: number): number | undefined
  /** Sends the requests, and says how many runs the reply to each will cover. */
  send(sid: number, mode: number, runs: number): number[]
  /** Further replies that belong to it, with their runs. */
  also?: Record<number, number[]>
  /** Why it can't be ticked now. */
  refuse?(sid: number, times: Times): string | undefined
}
export const chores = new Map<number, Chore>()
export const addChore = (systemId: number, chore: Chore) => void chores.set(systemId, chore)
