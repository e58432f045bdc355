import { isSeen } from '#cells/lively'
import { Clip } from '#engine/clip'
import { onFrame } from '#engine/clock'
import { resources } from '#engine/resources'
import { Sheet } from '#engine/textures'
import { fileOf } from '#framework/kit/settings'
import { lookOf, type Skin } from '#framework/pictures'
import { Box, Image } from '#kit'
import { set } from '#set'
import { GALLOP } from './layered-chase.pictures'

const WIDE = 960
/** What passes by, the nearer the faster: its picture, where it begins, and points in a second. */
const STRIPS = [
  ['chaseDeer/bg/far.png', 262, 26],
  ['chaseDeer/bg/near.png', 342, 90],
] as const
/** All but the first row are seen on tall screens only. */
const GRASS = [
  ['chaseDeer/bg/grass.png', 590, 420],
  ['chaseDeer/bg/grass.png', 676, 560],
  ['chaseDeer/bg/grass.png', 762, 720],
] as const
/** Where the riders and the stag have their feet. */
const GROUND = 656
const CLOSE = 420
const AHEAD = 580

const runner = async (skin: Skin) => {
  const texture = await resources.picture(fileOf(skin))
  const { width, height } = lookOf(skin)
  if (!texture) return
  const frames = Object.fromEntries(Array.from({ length: GALLOP }, (_, i) => [i, { x: 0, y: i * height, w: width, h: height }]))
  return set(new Clip(), { sheet: new Sheet({ file: '', frames }, texture), frameRate: 12 })
}

/** Riders gallop after the white stag, and the land flies past. */
export class Hunt extends Box {
  private readonly strips
  private readonly herd = this.ac(new Box())
  private stag?: Clip
  private readonly stop = onFrame((ms) => isSeen(this) && this.move(ms))
  private gone = 0
  #share = 0
  constructor() {
    super()
    this.touch = 'none'
    const strip = ([skin, y, pace]: readonly [Skin, number, number]) => {
      const pieces = [0, 1, 2].map(() => this.ac(set(new Image(skin), { y })))
      return { pieces, pace }
    }
    this.strips = [...STRIPS, ...GRASS].map(strip)
    const grass = this.strips[STRIPS.length]!.pieces[0]!
    this.insertBelow(this.herd, grass)
    Promise.all((['chaseDeer/bg/friend.png', 'chaseDeer/bg/rider.png', 'chaseDeer/bg/stag.png'] as const).map(runner))
      .then((runners) => {
        if (this.destroyed) return
        for (const [i, one] of runners.entries()) {
          if (!one) continue
          one.setAnchor(0.5, 0.97)
          one.position.set([92, 224, 0][i]!, GROUND - [20, 0, 6][i]!)
          this.herd.ac(one)
          one.gotoAndPlay(i * 2, -1)
        }
        this.stag = runners[2]
        this.move(0)
      })
      .catch(console.error)
    this.move(0)
  }
  /** How near they have come: 1 is within reach. */
  get share() {
    return this.#share
  }
  set share(value: number) {
    this.#share = value
    this.move(0)
  }
  override onDestroy() {
    this.stop()
  }
  private move(ms: number) {
    this.gone += ms / 1000
    for (const { pieces, pace } of this.strips)
      for (const [i, piece] of pieces.entries()) piece.x = i * WIDE - 240 - ((this.gone * pace) % WIDE)
    if (this.stag) this.stag.x = AHEAD - (AHEAD - CLOSE) * this.#share + Math.sin(this.gone * 1.1) * 12
  }
}
