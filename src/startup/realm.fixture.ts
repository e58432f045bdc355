import { afterAll, vi } from 'vitest'
import { WebSocket } from 'ws'
import { type Fn, pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { Platform } from '#hosts/platform'
import { Box } from '#kit'
import { ModuleMgr, mvc, RootContainer } from '#mvc'
import type { AllViews } from '#names'
import { type Line, Net } from '#net/socket'
import { Line as Seat } from '#realm/server/game'
import { world } from '#realm/server/index'
import { openRealm } from '#realm/server/test-realm'
import type { Player } from '#realm/server/world'
import { set } from '#set'
import { DB } from '#state/db'
import { Session } from '#state/session'
import { PalNetError, ReconnectTipView } from './broken-line'
import { LoadingView } from './loading/loading-view'
import { NameRandomUtil } from './role/names'

export const soon = (check: () => void) => vi.waitFor(check, { interval: 20 })

/** The realm's end of a line without a wire: it has answered before the client's next step. */
const near = (): Line => {
  const hear: Record<string, (data?: Buffer, binary?: boolean) => void> = {}
  const line: Line = {
    ...{ binaryType: 'arraybuffer', readyState: 1, onopen: null, onmessage: null, onerror: null, onclose: null },
    send: (frame) => hear.message!(Buffer.from(frame), true),
    close: () => hear.close!(),
  }
  const end = () => {
    hear.close!()
    line.onclose?.({} as CloseEvent)
  }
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

/** An open window, as soon as its code is there. */
export const windowOf = async <V extends { ui: object }>(name: keyof AllViews): Promise<V['ui']> => {
  if (!mvc.getView(name)?.isOpen) await vi.waitUntil(() => mvc.getView(name)?.isOpen, { timeout: 15_000 })
  pass(33) // lists fill with the next picture
  return (mvc.getView(name) as unknown as V).ui
}
export const openWindow = <V extends { ui: object }>(name: keyof AllViews, param?: unknown) => {
  ;(mvc.open as (name: string, param: unknown) => void)(name, param)
  return windowOf<V>(name)
}
/** The player says yes to every question but those that lead away. */
export const sayYes = () => {
  ModuleMgr.noticeModule.showAlert = (text, _buttons, runs, owners, args) => {
    if (!text.includes('前往')) (runs as Fn[])[1]?.call((owners as unknown[])?.[1], (args as unknown[])?.[1], false)
    return 0
  }
}
/** Who stands where in the main lineup. */
export const mainTeam = ({ own }: Player) => (own.lineups as Record<number, { list: number[] }[]>)[BattleType.MAIN_INS_FIGHT]![0]!
