// The half of hours.mjs inside the game's page: goes everywhere, and counts what lives.
import { TextureSource } from 'pixi.js'
import { App, pass } from '#base'
import { Display } from '#engine/display'
import { settled, stage } from '#engine/stage'
import { Subjects } from '#framework/base/notices'
import { Context, MvcReg, mvc } from '#mvc'
import { spots } from '#play'
import { allTables, DB } from '#state'

const STAYS = /^main/i
const shown = () => MvcReg.getViewNames().filter((name) => mvc.getView(name)?.isOpen)
const closeAll = () => {
  for (const name of shown().reverse()) if (!STAYS.test(name)) mvc.closeView(name as 'ChoukaMianView')
}
const pause = (ms: number) => new Promise((go) => setTimeout(go, ms))

/** Opens and closes once whatever the player can enter. Returns how many screens that were. */
export const round = async () => {
  const seen = new Set<string>()
  for (const func of Object.keys(allTables().functionOpen ?? {}).map(Number)) {
    const door = spots.doorOf(func)
    if (!DB.ins.isOpenFunc(func) || !(door || Context.knows(func))) continue
    if (door) spots.open(door)
    else mvc.open(func as never)
    while (Context.isOpening()) await pause(5)
    pass(400)
    for (const name of shown()) seen.add(name)
    closeAll()
    pass(200)
  }
  await settled()
  return seen.size
}
/** An hour in which the player does nothing: heroes fight on, features ask, windows come by themselves. */
export const hour = async () => {
  for (let i = 0; i < 360; i++) {
    pass(10_000)
    closeAll()
    await pause(0) // answers come
  }
  await settled()
  await pause(2000) // the renderer draws once more, and forgets what has gone
}

/** Of each, the tool counts all that the page holds, seen or not. */
export const kinds = { displays: Display, textures: TextureSource, listeners: Subjects }
export const count = {
  displays: (all: Display[]) => all.length,
  /** What has been destroyed takes no memory; the renderer names it until it draws again, which may take a while on a busy machine. */
  textures: (all: TextureSource[]) => all.filter(({ destroyed }) => !destroyed).length,
  listeners: (all: Subjects[]) =>
    all.flatMap((one) => [...(one as unknown as { lists: Map<string, unknown[]> }).lists.values()].flat()).length,
}
export const timers = () => App.timer.count + App.tick.count
export const onCard = () => {
  const { texture } = (stage as unknown as { app: { renderer: { texture: { managedTextures: unknown[] } } } }).app.renderer
  return texture.managedTextures.filter(Boolean).length
}
