import { afterAll, vi } from 'vitest'
import { WebSocket } from 'ws'
import { pass } from '#base'
import { Platform } from '#hosts/platform'
import { Box } from '#kit'
import { mvc, RootContainer } from '#mvc'
import { type Line, Net } from '#net/socket'
import { Line as Seat } from '#realm/server/game'
import { world } from '#realm/server/index'
import { openRealm } from '#realm/server/test-realm'
import { set } from '#set'
import { DB } from '#state/db'
import { Session } from '#state/session'
import { PalNetError, ReconnectTipView } from './broken-line'
import { LoadingView } from './loading/loading-view'
import { NameRandomUtil } from './role/names'

export const soon = (check: () => void) => vi.waitFor(check, { timeout: 15_000, interval: 20 })

/** The realm's end of a line without a wire: it has answered before the client's next step. */
const near = (): Line => {
  const hear: Record<string, (data?: Buffer, binary?: boolean) => void> = {}
  const line: Line = {
    ...{ binaryType: 'arraybuffer', readyState: 1, onopen: null, onmessage: null, onerror: null, onclose: null },
    send: (frame) => hear.message!(Buffer.from(frame), true),
    close: () => hear.close!(),
  }
  const end = () => line.onclose?.({} as CloseEvent)
  const send = (frame: Uint8Array) => line.onmessage?.({ data: frame.slice().buffer } as MessageEvent)
  new Seat(
    { on: (event: string, run: (typeof hear)['']) => Object.assign(hear, { [event]: run }), send, close: end, terminate: end } as never,
    true,
  )
  setTimeout(() => line.onopen?.({} as Event))
  return line
}

/** The whole client, in the game as a new player of a realm of its own; its clock runs twenty times as fast. */
export const enterRealm = async (uid: string, isNear = false) => {
  const { host, ask, act, login, close } = await openRealm()
  afterAll(close)
  for (const name of ['log', 'warn', 'error', 'debug'] as const) vi.spyOn(console, name).mockImplementation(() => {})
  const page = await login(uid)
  const { userId, time, sign, white } = await ask('/server/myServer', page)
  const session = Session.getInstance()
  const signedIn = { openid: page.openid, channelUID: page.channelUID, userId, enterTime: time, enterSign: sign, white, serverId: 6 }
  session.platform = set(new Platform(), signedIn) // what the login screen knows of him
  set(session, { config: { res: `http://${host}/res/` }, mvcRoot: RootContainer.getInstance(new Box()) })
  session.loadingView = new LoadingView('x.jpg')
  Net.open = isNear ? near : (address) => new WebSocket(address) as never
  Net.init(new PalNetError())
  mvc.reg(ReconnectTipView)
  NameRandomUtil.setNameLib('nameData_json', await ask('/res/config/nameData.json'))
  const { enter } = await import('./game') // begins to load with the session's configuration
  enter('platform', `ws://${host}/ws`)
  const clock = setInterval(() => pass(200), 10)
  afterAll(() => clearInterval(clock))
  await soon(() => {
    if (!mvc.getView('MainTopView')?.isOpen) throw new Error('not in the game yet')
  })
  return { player: world.players[DB.ins.playerInfo.playerId]!, act }
}
