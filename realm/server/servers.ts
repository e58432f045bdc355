/** The states that a client shows in its server list. */
const NEW = 1
const HOT = 2
const CLOSED = 3
const ORDINARY = 4
const COMING = 5
interface More {
  /** Takes no new roles. */
  limitCreate?: number
  sponsorFrame?: number
  baseServerUpTime?: string
}
const row = (serverId: number, orderId: number, serverName: string, serverStatus: number, more: More = {}) => ({
  serverId,
  orderId,
  serverName,
  serverStatus,
  ...more,
})

/** All of them are played on here. The newest comes last. */
export const servers = [
  row(1, 1, '桃园结义', ORDINARY),
  row(2, 1, '虎牢关前', ORDINARY, { limitCreate: 1 }),
  row(3, 1, '官渡之战', HOT, { sponsorFrame: 1 }),
  row(4, 1, '赤壁烽火', CLOSED),
  row(5, 2, '定军山', HOT),
  row(6, 2, '卧龙出山', NEW),
  row(7, 2, '五丈原', COMING, { baseServerUpTime: '明日10:00' }),
]
export const serverOf = (id: number) => servers.find(({ serverId }) => serverId === id)
/** Where developers play, who choose an address and no server. */
export const newest = servers.findLast(({ serverStatus }) => serverStatus === NEW)!.serverId
export const isShut = (id: number) => [CLOSED, COMING].includes(serverOf(id)?.serverStatus ?? CLOSED)
