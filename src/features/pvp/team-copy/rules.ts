/** The function of the game. */
export const COPY = 421
/** Where in the tables stands how soon somebody joins a team. */
export const JOINS = [37, 2] as const
export const SEATS = 3
/** Heroes in a fight, and how many of them one member may field. */
export const MOST = 5
export const EACH = 2
/** Fights and sweeps of a day that bring something. */
export const REWARDS = 10
const LAST_ROBOT = 999
export const isRobot = (playerId: number) => playerId <= LAST_ROBOT

export interface Sent {
  /** From 1. */
  cell: number
  owner: number
  pid: number
}
/** "copy|cell_owner_hero,…" */
export const fightText = (insId: number, sent: readonly Sent[]) =>
  `${insId}|${sent.map(({ cell, owner, pid }) => `${cell}_${owner}_${pid}`).join(',')}`
export const readFight = (text: string) => {
  const [, insId, all = ''] = text.match(/^(\d+)\|([1-9]_\d+_\d+(?:,[1-9]_\d+_\d+)*)$/) ?? []
  const sent = all.split(',').map((one): Sent => {
    const [cell = 0, owner = 0, pid = 0] = one.split('_').map(Number)
    return { cell, owner, pid }
  })
  return { insId: Number(insId ?? 0), sent }
}
