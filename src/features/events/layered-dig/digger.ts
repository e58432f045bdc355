import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { Prop, toss } from '#cells/props'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { lookOf } from '#framework/pictures'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'
import type { Item } from '#state'
import { SIDE, SOILS } from './layered-dig.pictures'

const BLOWS = [1, 2, 3]
const LIFT = 170
const HIT = 90
const RISE = 320
const HOLD = 620

/** How deep a layer lies: all soils pass, however many layers there are. */
export const soilOf = (layer: number, layers: number) => Math.min(SOILS - 1, Math.max(0, Math.floor(((layer - 1) * SOILS) / layers)))

/** Digs before the blocks of a pit, so that what the list shows meanwhile doesn't matter. */
export class Digger {
  constructor(private readonly host: Display) {}
  /** Breaks the block whose corner lies here; a treasure shines through the cracks first. */
  dig({ x, y }: { x: number; y: number }, soil: number, found: Item | undefined, isTreasure: boolean, end: () => void) {
    const scene = this.host.addChild(new Display())
    scene.position.set(x + SIDE / 2, y + SIDE / 2)
    const dark = scene.addChild(new Prop('secretTreasure_json.soil0', SIDE))
    dark.tint = 0x1a0f0a
    const shine = scene.addChild(new Prop('secretTreasure_json.soft', 2.4 * SIDE))
    set(shine, { alpha: 0, tint: isTreasure ? 0xffc63a : 0xffe9c0, blendMode: 'add' })
    const block = scene.addChild(new Prop(`secretTreasure_json.soil${soil}`, SIDE))
    const cracks = BLOWS.map((blow) => block.addChild(new Prop(`secretTreasure_json.cracks${blow}`, SIDE)))
    const crack = (blow: number) => {
      for (const [i, one] of cracks.entries()) one.visible = i + 1 === blow
    }
    crack(0)
    const pick = scene.addChild(new Prop('secretTreasure_json.pick', 150, 150, [0.2, 0.86]))
    pick.position.set(-20, 70)
    pick.rotation = -70
    const clods = (count: number, high: number) =>
      toss(scene, [`secretTreasure_json.clod${soil}`], { count, size: 30, wide: 150, high, fall: 320, ms: 700, spread: 30 })
    const run = Tween.get(pick)
    for (const blow of BLOWS)
      run
        .to({ rotation: -80 }, LIFT, Ease.sine.out)
        .to({ rotation: 12 }, HIT, Ease.cubic.in)
        .call(() => {
          SoundMgr.play(blow === BLOWS.length ? 'burst' : 'stamp')
          crack(blow)
          clods(3 * blow, 50)
          if (isTreasure) shine.alpha = 0.3 * blow
        })
    run
      .to({ rotation: -30 }, LIFT)
      .call(() => {
        pick.visible = false
        block.visible = false
        clods(16, 130)
        this.raise(scene, found, isTreasure)
      })
      .wait(RISE + (isTreasure ? 2 * HOLD : HOLD))
      .call(end)
    return () => {
      run.stop()
      scene.destroy()
    }
  }
  private raise(scene: Display, found: Item | undefined, isTreasure: boolean) {
    if (isTreasure) {
      const fan = scene.addChild(new Prop('secretTreasure_json.fan', 420))
      set(fan, { tint: 0xffd25a, blendMode: 'add', alpha: 0.9 })
      Tween.get(fan).to({ rotation: 60 }, RISE + 2 * HOLD)
    }
    const lift = scene.addChild(new Display())
    const cell = lift.addChild(new ItemCellUI())
    cell.position.set(-57, -57)
    drawItem(cell, found)
    const size = isTreasure ? 1.5 : 1
    set(lift, { scaleX: 0.3, scaleY: 0.3 })
    Tween.get(lift).to({ scaleX: size, scaleY: size, y: isTreasure ? -34 : 0 }, RISE, Ease.back.out)
  }
}

/** The ground behind the pit: the deeper the layer, the further down one looks. */
export class Ground {
  constructor(private readonly ui: { earth: Component; soils: Component }) {}
  /** As wide as the window is now. `depth`: from 0 to 1. */
  show(depth: number, ms = 0) {
    const { earth, soils } = this.ui
    const { width, height } = lookOf('secretTreasure/bg/ground.jpg')
    const scale = Math.max(1, earth.width / width)
    set(soils, { width: width * scale, height: height * scale })
    const y = (earth.height - soils.height) * depth
    Tween.removeTweens(soils)
    if (ms) Tween.get(soils).to({ y }, ms, Ease.sine.inOut)
    else soils.y = y
  }
}
