import { stamp } from '#cells/motion'
import { Prop, scattered } from '#cells/props'
import { Wanderer } from '#cells/wanderer'
import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'
import './recharge-raffle.pictures'

export const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const
type Cell = (typeof CELLS)[number]
/** The middle of a cell: they lie clockwise around the dragon. */
export const placeOf = (cell: number) => {
  const turn = ((cell - 1) / CELLS.length) * 2 * Math.PI
  return { x: Math.round(350 + 276 * Math.sin(turn)), y: Math.round(350 - 268 * Math.cos(turn)) }
}

const START = [200, 200, 200, 200, 100, 100, 100]
const RUN = 200
const SLOW = [200, 200, 200, 400, 400, 400]
const REST = 900
const before = (cell: number) => (cell === 1 ? CELLS.length : cell - 1)
/** Which cells the pearl visits, one before the other, and how long it stays, until it rests on one of them. */
export const chase = (from: number, cell: number) => {
  const cells = [from]
  const pauses: number[] = []
  const step = (pause: number) => {
    pauses.push(pause)
    cells.push(before(cells.at(-1)!))
  }
  for (const pause of START) step(pause)
  // where it slows down, it has six steps to go
  const mark = ((cell + SLOW.length - 1) % CELLS.length) + 1
  do step(RUN)
  while (cells.at(-1) !== mark)
  for (const pause of SLOW) step(pause)
  return { cells, pauses: [...pauses, REST] }
}

type Parts = { stage: Display; pearls: Display } & { [K in `item${Cell}`]: Component & { imgSel: Component } }
/** A dragon chases a burning pearl from prize to prize. */
export class Dragon extends Wanderer {
  private readonly body: Prop
  private readonly pearl = new Prop('rechargeRaffle_json.pearl', 96)
  constructor(
    private readonly ui: Parts,
    kind: 'A' | 'B',
  ) {
    super(ui.pearls, CELLS.length)
    this.body = ui.stage.addChild(new Prop(`rechargeRaffle_json.dragon${kind}`, 470))
    Tween.get(this.body, { loop: true }).to({ y: -12 }, 1400, Ease.sine.inOut).to({ y: 8 }, 1400, Ease.sine.inOut)
    ui.pearls.addChild(this.pearl)
    this.go(this.at)
    this.rest()
  }
  protected next = before
  protected visit(cell: number, ms: number) {
    for (const n of CELLS) this.ui[`item${n}`].imgSel.visible = n === cell
    const { x, y } = placeOf(cell)
    const { pearl, body } = this
    Tween.removeTweens(pearl)
    Tween.get(pearl).to({ x: x + 46, y: y - 46 }, Math.min(ms, 260), Ease.sine.out)
    if (x !== 350) body.scaleX = x < 350 ? -1 : 1 // it looks where the pearl is
    body.rotation = ((y - 350) / 350) * 14 * body.scaleX
  }
  /** Ends with the pearl at this cell; so does whoever stops it sooner. */
  chase(cell: number, end: () => void) {
    const { cells, pauses } = chase(this.at, cell)
    return this.run(cells, pauses, end)
  }
  /** It breathes fire over the prize. */
  protected cheer(cell: number) {
    SoundMgr.play('burn')
    const { x, y } = placeOf(cell)
    const { pearls } = this.ui
    const mouth = pearls.toLocal(MOUTH, this.body)
    for (let i = 0; i < PUFFS; i++) {
      const puff = pearls.addChild(new Prop('rechargeRaffle_json.soft', 150))
      set(puff, { ...mouth, alpha: 0, tint: FIRE[i % FIRE.length], blendMode: 'add' })
      puff.scale.set(0.2)
      const aside = 40 * (scattered(i) - 0.5)
      const up = 40 * (scattered(i + 50) - 0.5)
      Tween.get(puff)
        .wait(20 * i)
        .set({ alpha: 1 })
        .to({ x: x + aside, y: y + up, scaleX: 1, scaleY: 1 }, 240, Ease.sine.in)
        .to({ y: y + up - 60, scaleX: 1.4, scaleY: 1.4, alpha: 0 }, 320, Ease.sine.out)
        .call(() => puff.destroy())
    }
    stamp(this.ui[`item${cell as Cell}`], 620, 1.3)
  }
}
const MOUTH = { x: 168, y: -58 }
const PUFFS = 30
const FIRE = [0xff5a1a, 0xff9a2a, 0xffd25a]
