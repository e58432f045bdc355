import { afterAll, vi } from 'vitest'
import { App, type Fn, pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { Platform } from '#hosts/platform'
import { act as answer, Box, type Component } from '#kit'
import { ModuleMgr, mvc, RootContainer } from '#mvc'
import type { Views } from '#names'
import { type Line, Net } from '#net/socket'
import { Line as Seat } from '#realm/server/game'
import { world } from '#realm/server/index'
import { act as order } from '#realm/server/panel'
import { switches } from '#realm/server/switches'
import { openRealm } from '#realm/server/test-realm'
import type { Player } from '#realm/server/world'
import { set } from '#set'
import { PalNetError, ReconnectTipView } from '#startup/broken-line'
import { LoadingView } from '#startup/loading/loading-view'
import * as texts from '#startup/login/texts-view'
import { NameRandomUtil } from '#startup/role/names'
import { DB } from '#state/db'
import { Session } from '#state/session'

/** One turn of the event loop, in which what has been sent arrives. */
const turn = () => new Promise<void>((go) => void setImmediate(go))
/** Game time goes by, as much on a busy machine as on an idle one: buttons hear again, and messages come and go. */
export const rest = async (ms = 600) => {
  for (let left = ms; left > 0; left -= 100) {
    pass(Math.min(100, left))
    await turn()
  }
}
/** So often a check runs: after game time of ten minutes. The first ones follow each other at once, later ones wait for code from the disk. */
const CHECKS = 3000
const AT_ONCE = 50
/** Waits until the check no longer throws. Only meanwhile, and in `rest` and `pass`, game time goes by. */
export const soon = async <T>(check: () => T | Promise<T>): Promise<T> => {
  for (let i = 1; ; i++)
    try {
      return await check()
    } catch (error) {
      if (i === CHECKS) throw error
      await (i < AT_ONCE ? turn() : new Promise((go) => setTimeout(go, 10)))
      pass(200)
    }
}
/** What the game has there sooner or later. */
export const found = <T>(find: () => T) =>
  soon(() => {
    const it = find()
    if (!it) throw new Error(`Not there: ${find}`)
    return it as NonNullable<T>
  })

type Carry = (run: () => void) => unknown
/** A line to the realm without a wire, on which frames keep their order. */
const join = (carry: Carry) => (): Line => {
  const hear: Record<string, (data?: Buffer, binary?: boolean) => void> = {}
  let isOver = false
  const line = {
    binaryType: 'arraybuffer',
    readyState: 0,
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    send: (frame: Uint8Array) => void carry(() => isOver || hear.message!(Buffer.from(frame), true)),
    close: () => void carry(end),
  } as { -readonly [K in keyof Line]: Line[K] }
  const end = () => {
    if (isOver) return
    isOver = true
    hear.close!()
    carry(() => {
      line.readyState = 3
      line.onclose?.({} as CloseEvent)
    })
  }
  const send = (frame: Uint8Array) => {
    const data = frame.slice().buffer
    if (!isOver) carry(() => line.onmessage?.({ data } as MessageEvent))
  }
  new Seat(
    { on: (event: string, run: (typeof hear)['']) => Object.assign(hear, { [event]: run }), send, close: end, terminate: end } as never,
    true,
  )
  setImmediate(() => {
    line.readyState = 1
    line.onopen?.({} as Event)
  })
  return line
}

/** What the developer can do to the realm: at once, before any answer that is late. Then the player hears of it. */
const act = async (name: string, values: object = {}) => {
  order(name, Object.fromEntries(new URLSearchParams(values as Record<string, string>)))
  if (name === 'clock') DB.ins.serverTimeDB.refreshTimer() // else the client learns of it by and by
  await turn()
}

/**
 * The whole client, in the game as a new player of a realm of its own. By game time the realm's answers are late. A near realm has answered before the client's next step, others a little later.
 */
export const enterRealm = async (uid: string, isNear = false) => {
  const { host, ask, login, close } = await openRealm()
  afterAll(close)
  for (const name of ['log', 'warn', 'error', 'debug'] as const) vi.spyOn(console, name).mockImplementation(() => {})
  const page = await login(uid)
  const { userId, time, sign, white } = await ask('/server/myServer', page)
  const session = Session.getInstance()
  const signedIn = { openid: page.openid, channelUID: page.channelUID, userId, enterTime: time, enterSign: sign, white, serverId: 6 }
  session.platform = set(new Platform(), signedIn) // what the login screen knows of him
  set(session, { config: { res: `http://${host}/res/` }, mvcRoot: RootContainer.getInstance(new Box()) })
  session.loadingView = new LoadingView('x.jpg')
  Net.open = join(isNear ? (run) => run() : setImmediate)
  switches.after = (ms, run) => App.timer.doOnce(ms, run)
  Net.init(new PalNetError())
  mvc.reg(ReconnectTipView, ...Object.values(texts))
  NameRandomUtil.setNameLib('nameData_json', await ask('/res/config/nameData.json'))
  const { enter } = await import('#startup/game') // begins to load with the session's configuration
  enter('platform', `ws://${host}/ws`)
  await found(() => {
    mvc.getView('NewPlayerGiftView')?.close() // while a newcomer looks at it, his role isn't made
    return mvc.getView('MainTopView')?.isOpen
  })
  return { player: world.players[DB.ins.playerInfo.playerId]!, act }
}

/** An open window, as soon as its code is there. */
export const windowOf = async <V extends { ui: object }>(name: keyof Views): Promise<V['ui']> => {
  await found(() => mvc.getView(name)?.isOpen)
  pass(33) // lists fill with the next picture
  return (mvc.getView(name) as unknown as V).ui
}
export const openWindow = <V extends { ui: object }>(name: keyof Views, param?: unknown) => {
  ;(mvc.open as (name: string, param: unknown) => void)(name, param)
  return windowOf<V>(name)
}
/** As if a finger had tapped the cell in which a list shows that record, wherever the list has scrolled to. */
export const tapRow = (list: Component, row?: { tap?: () => void }) => answer(list, () => row?.tap?.())
/** The player says yes to every question but those that lead away. */
export const sayYes = () => {
  ModuleMgr.noticeModule.showAlert = (text, _buttons, runs, owners, args) => {
    if (!text.includes('前往')) (runs as Fn[])[1]?.call((owners as unknown[])?.[1], (args as unknown[])?.[1], false)
    return 0
  }
}
/** Who stands where in the main lineup. */
export const mainTeam = ({ own }: Player) => (own.lineups as Record<number, { list: number[] }[]>)[BattleType.MAIN_INS_FIGHT]![0]!
