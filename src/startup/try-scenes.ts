import { afterEach, expect, test } from 'vitest'
import { App, pass } from '#base'
import { openStage, settled, stage } from '#engine/stage'
import { fontListeners } from '#engine/text'
import { Box, type Component } from '#kit'
import '#framework/live' // listens for as long as the game runs
import { missing } from '#framework/pictures'
import { MvcReg, mvc, RootContainer } from '#mvc'
import { scenes as all, clear as clearStage, type Scene, shareTables, show } from './scenes'

/** Each of `scenes1.browser.test.ts` and its neighbours takes a part of all scenes, so that several cores work at them. */
const PARTS = 4
/** A leak shows from the second time on, so a thousand screens needn't take fifty rounds. */
const ROUNDS = Math.max(2, Math.min(50, Math.round(1800 / all.length)))
const fileOf = ({ folder, id }: Scene) => `${folder}/${id.split('/')[0]}`
const files = [...new Set(all.map(fileOf))]

const root = new Box()
const app = await openStage(root)
app.stop()
RootContainer.getInstance(root)

const { texture } = app.renderer as unknown as { texture: { managedTextures: readonly ({ resource: unknown } | null)[] } }
const left = () => ({
  listeners: stage.eventNames().reduce((sum, type) => sum + stage.listenerCount(type), fontListeners.size),
  timers: App.timer.count + App.tick.count,
  texts: texture.managedTextures.filter((one) => one?.resource instanceof HTMLCanvasElement).length,
})
/** What is left when nothing shows. Features go on listening once they are there; their main screens are closed, but kept. */
const rest = async () => {
  for (const _ of ['what is there', 'what opens when that closes']) {
    for (const name of MvcReg.getViewNames()) mvc.getView(name)?.destroy()
    pass(1000) // what closes by and by
    await settled()
  }
  app.render()
  return left()
}
const collect = (globalThis as { gc?: () => void }).gc!
/** Canvases are large and their garbage is small: left to itself a page with so many texts takes gigabytes. */
const BATCH = 60
let cleared = 0
const clear = () => {
  clearStage()
  if (++cleared % BATCH === 0) collect()
}

export const tryScenes = (part: number) => {
  const scenes = all.filter((scene) => files.indexOf(fileOf(scene)) % PARTS === part - 1)
  afterEach(clear)
  test('every picture that a scene shows is painted', async () => {
    for (const scene of scenes) {
      await show(scene)
      pass(33) // lists fill only then
      clear()
    }
    expect([...(await settled()), ...missing]).toEqual([])
  })

  test(`opening and closing every scene ${ROUNDS} times leaves no listener, timer or texture behind`, async () => {
    await shareTables()
    app.renderer.resize(720, 1280, 0.05) // software would spend its time on the points
    for (const scene of scenes) {
      await show(scene).catch(() => {}) // a broken one has failed its own test
      pass(33)
      app.render() // what is there only once, such as the guide's bubble, keeps its texts from now on
      clear()
    }
    const opened: { id: string; ui: WeakRef<Component> }[] = []
    const open = async (scene: Scene) => {
      const ui = await show(scene).catch(() => {})
      if (ui) opened.push({ id: scene.id, ui: new WeakRef(ui) })
    }
    const openAll = async () => {
      for (let round = ROUNDS; round > 0; round--) {
        for (const scene of scenes) {
          await open(scene)
          if (round % 10 === 1) {
            pass(33)
            app.render() // takes most of the time, but the last ones must be drawn: the renderer remembers what it hasn't seen
          }
          clear()
        }
        pass(1000)
      }
      return rest()
    }
    const atFirst = await openAll()
    expect(await openAll()).toEqual(atFirst)
    // Whatever still listens, waits or moves holds its screen.
    for (let i = 0; i < 5; i++) {
      await new Promise((go) => setTimeout(go, 20))
      collect()
    }
    expect(new Set(opened.flatMap(({ id, ui }) => (ui.deref() ? [id] : [])))).toEqual(new Set())
  })
}
